import { useIsAppActive } from '@/platform/useIsAppInFront';
import { useLoaded } from '@/shared/loading/useLoaded';
import { useAppSelector } from '@/store/hooks';

import { fetchUnreadMessageCount, unreadQuestion } from './operations';

/** Counts what is unread, anew when the app comes back into view, be it from under a panel of the phone. */
export function useMessagingBackground() {
  const isActive = useIsAppActive();
  const question = useAppSelector(unreadQuestion);
  useLoaded(({ messaging }) => messaging.data.unreadMessages, isActive ? question : undefined, fetchUnreadMessageCount);
}
