import { useCurrentUser } from '@/store/hooks';

/** The user's time zone. Undefined: the phone's counts. */
export function useUserZone(): string | undefined {
  const { userTimeZone, userSettings } = useCurrentUser();
  return userTimeZone || userSettings?.timeZone;
}
