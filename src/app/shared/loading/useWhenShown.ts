import { useEffect, useEffectEvent } from 'react';

import { useIsShown } from '../navigation/useIsShown';
import { useCustomNetworkStatus } from '../useCustomNetworkStatus';

/** Calls `run` each time that the user comes to see this page, or the network returns, and when `of` changes meanwhile. */
export function useWhenShown(run: () => void, of?: unknown) {
  const isShown = useIsShown();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isDue = isShown && !offlineOrOfflineModeOn;
  const runNow = useEffectEvent(run);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another `of` needs another run
  useEffect(() => {
    if (isDue) runNow();
  }, [isDue, of]);
}
