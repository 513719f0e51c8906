import type { CurrentUser } from '@/shared/types';

/** A record without these is no user. */
export const essentials = ['id', 'accountCode', 'isRegistered'] as const;

/** The user as all screens count on him, whatever the service has left out. */
export const completeUser = (user: CurrentUser): CurrentUser => ({
  ...user,
  first: user.first ?? '',
  last: user.last ?? '',
  // "0" would be true.
  admin: Number(user.admin) > 0 ? 1 : 0,
  userSettings: { ...user.userSettings },
  userSkin: { ...user.userSkin },
});
