import { useState } from 'react';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

/** For pull to refresh: one at a time, and over when the promise is, even if it failed. None while offline. */
export function useRefresh(onRefresh: (() => Promise<unknown>) | undefined) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = () => {
    if (isRefreshing || !onRefresh) return;
    setRefreshing(true);
    const end = () => setRefreshing(false);
    onRefresh().then(end, end);
  };
  return { isRefreshing, refresh: onRefresh && !offlineOrOfflineModeOn ? refresh : undefined };
}
