import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';
import { useStore } from 'react-redux';

import { noteRequest } from '@/platform/http';
import type { RootState } from '@/store/rootReducer';

/**
 * If something has failed, calls `run` when the network or the user comes back. On a weak network single requests get
 * lost, though it never counts as gone.
 */
export function useNextTry(hasFailed: boolean, run: () => void) {
  const store = useStore<RootState>();
  const page = use(NavigationContext);
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!hasFailed) return;
    // Makes the app check the network: it notices a return only if it has noticed the loss.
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
