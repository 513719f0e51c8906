import { useEffectEvent, useLayoutEffect, useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { hasFailed, isLoading, type Loaded, shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

import { useIsInFront } from './navigation/useIsInFront';
import { useCustomNetworkStatus } from './useCustomNetworkStatus';

/**
 * The answer to a question. It is asked when the page opens and when the question changes; what could not load loads
 * when the network returns. Covered pages ask nothing. Without `data`, `hasFailed` chooses between `NotLoaded` and a
 * placeholder.
 */
export function useLoaded<Data>(
  select: (state: RootState) => Loaded<Data>,
  question: string | undefined,
  load: (question: string) => unknown,
) {
  const dispatch = useAppDispatch();
  const held = useAppSelector(select);
  const isInFront = useIsInFront();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const data = shown(held, question);
  const lastAsked = useRef<string>(undefined);
  const ask = useEffectEvent((asked: string) =>
    dispatch((_, getState) => {
      if (lastAsked.current === asked && data !== undefined) return;
      lastAsked.current = asked;
      // What opened the page may have asked already.
      if (!isLoading(select(getState()), asked)) load(asked);
    }),
  );
  // Before anything is drawn: a failure of last time would flash up.
  useLayoutEffect(() => {
    if (question !== undefined && isInFront && !offlineOrOfflineModeOn) ask(question);
  }, [question, isInFront, offlineOrOfflineModeOn]);
  return { data, hasFailed: data === undefined && (offlineOrOfflineModeOn || hasFailed(held, question)) };
}
