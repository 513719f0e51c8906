import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';

import { noteRequest } from '@/platform/http';
import type { RootState } from '@/store/rootReducer';

/**
 * Calls `run` when the network comes back, or the user to this page, if something has failed. On a weak network single
 * requests get lost, and it never counts as gone. Whatever has not failed costs nothing.
 */
export function useNextTry(hasFailed: boolean, run: () => void) {
  const store = useStore<RootState>();
  const page = use(NavigationContext);
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!hasFailed) return;
    // Unless the network is known to have gone, nobody sees it return.
    noteRequest();
    let { isConnected } = store.getState().network;
    const stops = [
      page?.addListener('focus', () => runNow()),
      store.subscribe(() => {
        const wasConnected = isConnected;
        ({ isConnected } = store.getState().network);
        if (isConnected && !wasConnected) runNow();
      }),
    ];
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [hasFailed, page, store]);
}
