import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { useIsInFront } from './useIsInFront';

/** Whether the user has this page before him. Pages stay drawn while others lie over them, and behind other apps. */
export function useIsShown() {
  const isAppInFront = useIsAppInFront();
  return useIsInFront() && isAppInFront;
}
