import { useEffect, useEffectEvent } from 'react';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

/** Runs when the screen opens, or as soon as there is a network. */
export function useWhenOnline(run: () => void) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!offlineOrOfflineModeOn) runNow();
  }, [offlineOrOfflineModeOn]);
}
