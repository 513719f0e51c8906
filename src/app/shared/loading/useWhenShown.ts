import { useEffect, useEffectEvent } from 'react';

import { useIsReached } from './useIsReached';

/** Calls `run` when the user comes to this page, when the network returns, and when `of` changes meanwhile. */
export function useWhenShown(run: () => void, of?: unknown) {
  const isReached = useIsReached();
  const runNow = useEffectEvent(run);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another `of` needs another run
  useEffect(() => {
    if (isReached) runNow();
  }, [isReached, of]);
}
