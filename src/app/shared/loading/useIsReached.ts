import { useIsShown } from '../navigation/useIsShown';
import { useCustomNetworkStatus } from '../useCustomNetworkStatus';

/** Whether the user sees this page, and the service may be asked. */
export function useIsReached() {
  const isShown = useIsShown();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return isShown && !offlineOrOfflineModeOn;
}
