import { useEffect } from 'react';

import { useIsReached } from '@/shared/loading/useIsReached';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { isCurrentDeviceConnected } from './health';
import { syncHealthData } from './sync/syncHealthData';

/** Syncs each time that the user comes to this page. */
export function useSyncWhenShown({ isMeant = true, delay = 0 } = {}) {
  const dispatch = useAppDispatch();
  const isReached = useIsReached();
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const isDue = isMeant && isReached && isConnected;
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => void dispatch(syncHealthData()), delay);
    return () => clearTimeout(timer);
  }, [dispatch, isDue, delay]);
}
