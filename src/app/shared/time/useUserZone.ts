import type { CurrentUser } from '@/shared/types';
import { useCurrentUser } from '@/store/hooks';

/** The user's time zone. Undefined: the phone's counts. */
export const zoneOf = ({ userTimeZone, userSettings }: Partial<CurrentUser>): string | undefined =>
  userTimeZone || userSettings?.timeZone;

export const useUserZone = () => zoneOf(useCurrentUser());
