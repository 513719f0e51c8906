import { useEffect, useEffectEvent, useRef } from 'react';

import { useAppSelector } from '@/store/hooks';
import { hasFailed, type Loaded, shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';

import { useCustomNetworkStatus } from './useCustomNetworkStatus';

type Options = {
  /** Pages of the menu stay mounted while others cover them: then they load nothing. */
  isPaused?: boolean;
};

/**
 * The answer to a question, which is asked when the screen opens and whenever the question changes; what could not load
 * loads when the network returns. Without `data`, `hasFailed` chooses between `NotLoaded` and a placeholder.
 */
export function useLoaded<Data>(
  select: (state: RootState) => Loaded<Data>,
  question: string | undefined,
  load: () => unknown,
  { isPaused = false }: Options = {},
) {
  const held = useAppSelector(select);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const data = shown(held, question);
  const asked = useRef<string>(undefined);
  const ask = useEffectEvent(() => {
    if (asked.current === question && data !== undefined) return;
    asked.current = question;
    load();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question has to be asked
  useEffect(() => {
    if (question !== undefined && !isPaused && !offlineOrOfflineModeOn) ask();
  }, [question, isPaused, offlineOrOfflineModeOn]);
  return { data, hasFailed: data === undefined && (offlineOrOfflineModeOn || hasFailed(held, question)) };
}
