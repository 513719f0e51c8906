import { useCurrentUser } from '@/store/hooks';

/** Whether the organisation has messaging. */
export const useHasMessaging = () => Boolean(useCurrentUser().userSettings?.messaging);
