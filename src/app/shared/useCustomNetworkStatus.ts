import { useAppSelector } from '@/store/hooks';

/** Whether there is a network, and whether the user has switched offline mode on. */
export function useCustomNetworkStatus() {
  const isConnected = useAppSelector((state) => state.network.isConnected);
  const isOfflineModeActive = useAppSelector((state) => state.shared.ui.isOfflineModeActive);
  return { isConnected, isOfflineModeActive, offlineOrOfflineModeOn: !isConnected || isOfflineModeActive };
}
