import { useEffectEvent, useLayoutEffect, useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { hasFailed, isLoading, type Loaded, shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import type { OperationActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { tellIfStale } from './feedback/telling';
import { useIsInFront } from './navigation/useIsInFront';
import { useCustomNetworkStatus } from './useCustomNetworkStatus';

/** An answer so new is not asked for again: another part of the page, or what opened it, has just done so. */
const FRESH = 2000;

/** Sends the question. Of rows the operation's records will do: they are loaded from the path that the question is. */
type Load<Data> =
  | ((question: string) => AppThunk<Promise<Outcome<unknown>>>)
  // biome-ignore lint/suspicious/noExplicitAny: a load may fail with anything
  | (Data extends unknown[] ? OperationActions<Data, any> : never);

type Options = {
  /** It asks in offline mode, too, where nobody knows whether there is a network. */
  inOfflineMode?: boolean;
  /** For rows that come in pages: the first one would take the reader's place away. */
  keepsPlace?: boolean;
};

/**
 * The answer to a question. What is held shows at once, and is asked for anew each time the page comes to the front, and
 * when the question changes; what could not load loads when the network returns. Covered pages ask nothing. Without
 * `data`, `hasFailed` chooses between `NotLoaded` and a placeholder; `isGone`: there is no such thing any more.
 */
export function useLoaded<Data>(
  select: (state: RootState) => Loaded<Data>,
  question: string | undefined,
  load: Load<Data>,
  { inOfflineMode = false, keepsPlace = false }: Options = {},
) {
  const dispatch = useAppDispatch();
  const held = useAppSelector(select);
  const isInFront = useIsInFront();
  const { isOfflineModeActive, offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isOffline = offlineOrOfflineModeOn && !(inOfflineMode && isOfflineModeActive);
  const data = shown(held, question);

  const ask = (of: string) =>
    dispatch(typeof load === 'function' ? load(of) : loadFrom(load as unknown as OperationActions<unknown[]>, of));
  /** For whoever pulls a list down, or presses "Try Again". */
  const reload = async () => {
    if (question === undefined) return;
    const outcome = await ask(question);
    const isShown = dispatch((_, getState) => shown(select(getState()), question) !== undefined);
    if (isShown) tellIfStale([outcome]);
  };

  const answered = useRef<string>(undefined);
  const askAnew = useEffectEvent(() => {
    const isFresh = answered.current === question || Date.now() - (held.at ?? 0) < FRESH;
    const isKnown = data !== undefined && held.at !== undefined && isFresh;
    answered.current = question;
    // What opened the page may have asked already.
    const isAsked = dispatch((_, getState) => isLoading(select(getState()), question));
    if (question !== undefined && !isKnown && !isAsked) void ask(question);
  });
  // Before anything is drawn: a failure of last time would flash up.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question has to be asked
  useLayoutEffect(() => {
    if (!isInFront && !keepsPlace) answered.current = undefined;
    if (isInFront && !isOffline) askAnew();
  }, [question, isInFront, isOffline]);

  const isInVain = question === undefined || isOffline || hasFailed(held, question);
  return {
    data,
    hasFailed: data === undefined && isInVain,
    isGone: data === undefined && question !== undefined && held.gone === question,
    reload,
  };
}
