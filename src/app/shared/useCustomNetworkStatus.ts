import { useAppSelector } from '@/store/hooks';

/** Whether the app is to behave as online. */
export function useCustomNetworkStatus() {
  const isConnected = useAppSelector((state) => state.network.isConnected);
  const isOfflineModeActive = useAppSelector((state) => state.shared.ui.isOfflineModeActive);
  return { isConnected, isOfflineModeActive, offlineOrOfflineModeOn: !isConnected || isOfflineModeActive };
}
