import type { CurrentUser } from '@/shared/types';
import { shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

/** Where the user's own record is. */
export const ME = '/me';

/** The signed-in user as the settings last loaded him or, before that, as he was at the sign-in. */
export const meOf = ({ auth, profile }: RootState) => shown(profile.data.me, ME) ?? auth.data.currentUser;

/** The key of what is changed in the account form. */
export const ACCOUNT = 'account settings';

export const accountValues = (me: Partial<CurrentUser>) => ({
  firstName: me.first ?? '',
  lastName: me.last ?? '',
  emailAddress: me.email ?? '',
  countryCode: me.phoneCountryCode ?? '',
  // "0" stands for none.
  mobileNumber: me.phone && me.phone !== '0' ? me.phone : '',
  gender: me.gender ?? null,
  timeZone: me.userTimeZone ?? '',
});
export type AccountValues = ReturnType<typeof accountValues>;
