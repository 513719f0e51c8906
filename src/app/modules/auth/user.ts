import { isRecord } from '@/platform/http';
import type { CurrentUser } from '@/shared/types';

/** Without these a record is no user. */
export const isUser = (data: unknown): data is CurrentUser =>
  isRecord<CurrentUser>(data, 'isRegistered') && Number.isInteger(data.id) && Number.isInteger(data.accountCode);

/** Leaves out what should be a text and is none. */
function withTexts<T extends object>(record: T, ...members: (keyof T)[]): T {
  const whole = { ...record };
  for (const member of members) if (typeof whole[member] !== 'string') delete whole[member];
  return whole;
}

/** The user as all screens count on him, whatever the service has left out: he is saved, and shown at every start. */
export const completeUser = (user: CurrentUser): CurrentUser => ({
  ...withTexts(user, 'email', 'organizationName', 'pic', 'userPic', 'userTimeZone'),
  first: String(user.first ?? ''),
  last: String(user.last ?? ''),
  // "0" would be true.
  admin: Number(user.admin) > 0 ? 1 : 0,
  userSettings: withTexts(user.userSettings, 'timeZone'),
  userSkin: withTexts(user.userSkin, 'accent', 'primary', 'secondary', 'logo', 'customAppIcon'),
});
