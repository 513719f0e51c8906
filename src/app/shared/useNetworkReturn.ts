import { useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';

import { noteRequest } from '@/platform/http';
import type { RootState } from '@/store/rootReducer';

/** Calls `run` when the network comes back, if something has failed. Whatever has not failed costs nothing. */
export function useNetworkReturn(hasFailed: boolean, run: () => void) {
  const store = useStore<RootState>();
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!hasFailed) return;
    // Unless the network is known to have gone, nobody sees it return.
    noteRequest();
    let { isConnected } = store.getState().network;
    return store.subscribe(() => {
      const wasConnected = isConnected;
      ({ isConnected } = store.getState().network);
      if (isConnected && !wasConnected) runNow();
    });
  }, [hasFailed, store]);
}
