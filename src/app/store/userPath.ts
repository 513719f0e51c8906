import type { CurrentUser } from '@/shared/types';

/** A user in one of his organisations. */
export type Member = Pick<CurrentUser, 'id' | 'accountCode'>;

/** Head of the paths for a user's data: the signed-in user has a form of his own. */
export const userPath = (currentUser: Member, userId: number, accountCode = currentUser.accountCode) =>
  userId === currentUser.id ? `/me/accounts/${accountCode}` : `/accounts/${accountCode}/users/${userId}`;
