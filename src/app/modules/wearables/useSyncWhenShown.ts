import { useEffect } from 'react';

import { useIsShown } from '@/shared/navigation/useIsShown';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { isCurrentDeviceConnected } from './health';
import { syncHealthData } from './sync/syncHealthData';

/** Sends what is new each time that the user comes to see it. */
export function useSyncWhenShown({ isMeant = true, delay = 0 } = {}) {
  const dispatch = useAppDispatch();
  const isShown = useIsShown();
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isDue = isMeant && isShown && isConnected && !offlineOrOfflineModeOn;
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => void dispatch(syncHealthData()), delay);
    return () => clearTimeout(timer);
  }, [dispatch, isDue, delay]);
}
