import { useEffect, useEffectEvent } from 'react';

import { useIsReached } from './useIsReached';

/** Calls `run` when the user comes to this page, and when the network returns. */
export function useWhenShown(run: () => void) {
  const isReached = useIsReached();
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (isReached) runNow();
  }, [isReached]);
}
