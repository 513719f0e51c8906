import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isLive } from '@/store/livePages';
import { hasFailed, isLoading, isOverdue, type Loaded, shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import type { LoadActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { tellIfStale } from '../feedback/telling';
import { useIsShown } from '../navigation/useIsShown';
import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { useNextTry } from './useNextTry';

/** An answer this young (ms) was loaded by another part of the page, or by what opened the page. */
const FRESH = 2000;

/** For data that the app preloads: old after 30 minutes. */
export const HELD_READY: Options = { freshFor: 30 * 60_000 };

/** What loads the answer. The operation's actions are enough if the question is the path to load it from. */
type Load<Data> =
  | ((question: string) => Operation)
  // biome-ignore lint/suspicious/noExplicitAny: a load may fail with anything
  | LoadActions<Data, any>;

export type Options = {
  /** Asks in offline mode, too: the user has chosen that mode, and there may be a network. */
  inOfflineMode?: boolean;
  /**
   * For rows in pages, of which a new first one takes the place of all: whether their reader is at the top, and loses
   * nothing by it.
   */
  isAtTop?: () => boolean;
  /** An answer younger than this (ms) is not asked for again. */
  freshFor?: number;
};

/**
 * The answer to a question. The copy held shows at once, and is loaded anew when the page or the app comes to the
 * front, the network returns or the question changes, and after a failure: see `useNextTry`. Covered pages load nothing.
 * Without `data`, `hasFailed` chooses between `NotLoaded` and a placeholder; `isGone`: there is no such thing any more.
 */
export function useLoaded<Data>(
  select: (state: RootState) => Loaded<Data>,
  question: string | undefined,
  load: Load<Data>,
  { inOfflineMode = false, isAtTop = () => true, freshFor = FRESH }: Options = {},
) {
  const dispatch = useAppDispatch();
  const { isOfflineModeActive, offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isOffline = offlineOrOfflineModeOn && !(inOfflineMode && isOfflineModeActive);
  const isReached = useIsShown() && !isOffline;
  // Selected one by one, so that a page is drawn only when something that it shows has changed.
  const data = useAppSelector((state) => shown(select(state), question));
  const hasFailedToLoad = useAppSelector((state) => hasFailed(select(state), question));
  const isMissing = useAppSelector((state) => isOverdue(select(state), question));
  const isGone = useAppSelector((state) => question !== undefined && select(state).gone === question);
  const now = () => dispatch((_, getState) => select(getState()));

  const ask = (question: string) => dispatch(typeof load === 'function' ? load(question) : loadFrom(load, question));
  /** For whoever pulls a list down, or presses "Try Again". */
  const reload = async () => {
    if (question === undefined) return;
    setFailed(undefined);
    const outcome = await ask(question);
    if (shown(now(), question) !== undefined) tellIfStale([outcome]);
  };

  // Says so until the user asks again: each next try would put a placeholder in its place.
  const [failed, setFailed] = useState<string>();
  if (hasFailedToLoad && failed !== question) setFailed(question);

  const askedHere = useRef<string>(undefined);
  const askAnew = () => {
    const held = now();
    const isFresh = askedHere.current === question || Date.now() - (held.at ?? 0) < freshFor;
    const isNewest = held.at !== undefined && isFresh;
    // The answer to another question that is on its way would take its place.
    const isLast = held.asked === question;
    const isKnown = shown(held, question) !== undefined && isLast && (isNewest || !(isAtTop() || isLive(held)));
    askedHere.current = question;
    // What opened the page may have asked already.
    if (question !== undefined && !isKnown && !isLoading(held, question)) void ask(question);
  };
  useNextTry(isMissing && !isOffline, askAnew);
  const askNow = useEffectEvent(() => {
    askAnew();
    setFailed(undefined);
  });
  const forget = useEffectEvent(() => {
    // What came for live rows while nobody looked, their link asks for.
    if (isAtTop() && !isLive(now())) askedHere.current = undefined;
  });
  // What was held has been dropped, as another athlete was chosen.
  const isUnasked = useAppSelector((state) => select(state).asked === undefined);
  // A layout effect: otherwise the failure of the last visit would show for a moment.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question has to be asked
  useLayoutEffect(() => {
    if (isReached) askNow();
    else forget();
  }, [question, isReached, isUnasked]);

  const isInVain = question === undefined || isOffline || failed === question;
  return { data, hasFailed: data === undefined && isInVain, isGone: data === undefined && isGone, reload };
}
