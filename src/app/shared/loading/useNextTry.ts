import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { useStore } from 'react-redux';

import { noteRequest } from '@/platform/http';
import { untilInFront } from '@/platform/useIsAppInFront';
import type { RootState } from '@/store/rootReducer';

/** Before the first try by itself. Each pause is twice the one before. */
const FIRST_PAUSE = 5000;
const LONGEST_PAUSE = 5 * 60_000;
/** No try takes so long: what fails later has worked in between. */
const LONGEST_TRY = 60_000;

/**
 * If something has failed, calls `run` when the network or the user comes back, and in between by itself, ever more
 * rarely: on a weak network single requests get lost, though it never counts as gone.
 */
export function useNextTry(hasFailed: boolean, run: () => void) {
  const store = useStore<RootState>();
  const page = use(NavigationContext);
  const last = useRef({ at: 0, pause: 0 });
  const runNow = useEffectEvent(run);
  useEffect(() => {
    if (!hasFailed) return;
    // Makes the app check the network: it notices a return only if it has noticed the loss.
    noteRequest();
    let { isConnected } = store.getState().network;
    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const plan = () => {
      const isNew = Date.now() - last.current.at > LONGEST_TRY;
      const pause = isNew ? FIRST_PAUSE : Math.min(2 * last.current.pause, LONGEST_PAUSE);
      timer = setTimeout(async () => {
        await untilInFront();
        if (isOver) return;
        last.current = { at: Date.now(), pause };
        plan();
        if (isConnected && (page?.isFocused() ?? true)) runNow();
      }, pause);
    };
    plan();
    const stops = [
      page?.addListener('focus', () => runNow()),
      store.subscribe(() => {
        const wasConnected = isConnected;
        ({ isConnected } = store.getState().network);
        if (isConnected && !wasConnected) runNow();
      }),
    ];
    return () => {
      isOver = true;
      clearTimeout(timer);
      for (const stop of stops) stop?.();
    };
  }, [hasFailed, page, store]);
}
