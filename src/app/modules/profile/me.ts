import type { PickedMedia } from '@/shared/media/pickMedia';
import type { CurrentUser } from '@/shared/types';
import { shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

/** The path of the user's own record, and the key of what the account form has changed of it. */
export const ME = '/me';

/** The signed-in user as the settings loaded him last or, before that, as he was at the sign-in. */
export const meOf = ({ auth, profile }: RootState) => shown(profile.data.me, ME) ?? auth.data.currentUser;

/** The key of a new profile picture. */
export const PICTURE = '/me/profileimage';
export type NewPicture = { picked: PickedMedia };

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
