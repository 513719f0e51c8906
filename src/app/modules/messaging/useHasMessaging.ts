import { useCurrentUser } from '@/store/hooks';

/** Not every organisation writes to one another. */
export const useHasMessaging = () => Boolean(useCurrentUser().userSettings?.messaging);
