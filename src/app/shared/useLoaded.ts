import { useEffectEvent, useLayoutEffect, useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { hasFailed, isLoading, type Loaded, shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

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
  load: (question: string) => AppThunk<Promise<unknown>>,
  /** It asks in offline mode, too, as long as there is a network. */
  { inOfflineMode = false } = {},
) {
  const dispatch = useAppDispatch();
  const held = useAppSelector(select);
  const isInFront = useIsInFront();
  const { isConnected, offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isOffline = inOfflineMode ? !isConnected : offlineOrOfflineModeOn;
  const data = shown(held, question);
  const reload = async () => question !== undefined && dispatch(load(question));

  const asked = useRef<string>(undefined);
  const ask = useEffectEvent(() => {
    // Whoever has changed the question may have brought its answer along.
    const isNew = asked.current !== question && (asked.current === undefined || held.asked !== question);
    if (!isNew && data !== undefined) {
      asked.current = question;
      return;
    }
    asked.current = question;
    // What opened the page may have asked already.
    if (!dispatch((_, getState) => isLoading(select(getState()), question))) void reload();
  });
  // Before anything is drawn: a failure of last time would flash up.
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question has to be asked
  useLayoutEffect(() => {
    if (isInFront && !isOffline) ask();
  }, [question, isInFront, isOffline]);

  const isInVain = question === undefined || isOffline || hasFailed(held, question);
  return { data, hasFailed: data === undefined && isInVain, reload };
}
