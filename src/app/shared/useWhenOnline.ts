import { useEffect, useEffectEvent } from 'react';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

/** Calls `run` when the screen opens, and each time the network returns. */
export function useWhenOnline(run: () => void) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!offlineOrOfflineModeOn) runNow();
  }, [offlineOrOfflineModeOn]);
}
