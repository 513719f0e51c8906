import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { useIsInFront } from './useIsInFront';

/** Whether the user sees this page. Pages stay mounted under other pages, and while another app is in front. */
export function useIsShown() {
  const isAppInFront = useIsAppInFront();
  return useIsInFront() && isAppInFront;
}
