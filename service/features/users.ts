import type { UserAccount } from '@/modules/auth/types';

import { currentUser, membershipIn } from '../people';
import { route } from '../router';

export const users = [
  route('GET', '/me', ({ user, data }) => currentUser(user, data.organisations)),

  route('GET', '/me/accounts', ({ user, data }): UserAccount[] =>
    data.organisations
      .filter(({ accountCode }) => membershipIn(accountCode, user))
      .map(({ accountCode, name, skin }) => ({ id: accountCode, name, logo: skin.logo, primaryColor: skin.primary })),
  ),

  route('PUT', '/me/accounts/:acc/current', ({ user, organisation }) => {
    user.accountCode = organisation.accountCode;
  }),
];
