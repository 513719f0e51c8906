import { useCurrentUser } from '@/store/hooks';

/** The signed-in user's time zone; none: the phone's counts. */
export function useUserZone(): string | undefined {
  const { userTimeZone, userSettings } = useCurrentUser();
  return userTimeZone || userSettings?.timeZone;
}
