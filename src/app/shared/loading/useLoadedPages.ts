import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { type LoadedPages, shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { useOnChange } from '../useOnChange';
import { useLoaded } from './useLoaded';
import { useNextTry } from './useNextTry';

/**
 * Like `useLoaded`, for rows that come in pages. A list asks for more at its end, and for new ones when its reader is
 * back at its top; `ListEnd` shows how that goes:
 * `<List pages={list} ListFooterComponent={<ListEnd list={list} text="End of list" />} …`.
 */
export function useLoadedPages<Row>(
  select: (state: RootState) => LoadedPages<Row>,
  question: string | undefined,
  load: (question: string, page?: number) => Operation,
) {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isAtTop = useRef(true);
  const loaded = useLoaded<Row[]>(select, question, load, { isAtTop: () => isAtTop.current });
  const hasMore = useAppSelector(
    (state) => shown(select(state), question) !== undefined && Boolean(select(state).next),
  );
  const isLoadingMore = useAppSelector((state) => Boolean(select(state).isLoadingMore));
  const hasMoreFailed = useAppSelector((state) => Boolean(select(state).hasMoreFailed));
  const waits = useRef(false);
  /** A list may report its end at every change: what has failed only its user asks for again, or the next try. */
  const loadMore = (isWanted = false) => {
    const held = dispatch((_, getState) => select(getState()));
    if (!held.next || question === undefined || held.of !== question || (held.hasMoreFailed && !isWanted)) return;
    waits.current = offlineOrOfflineModeOn;
    if (!offlineOrOfflineModeOn) void dispatch(load(question, held.next));
  };
  useNextTry(hasMore && hasMoreFailed, () => loadMore(true));
  useOnChange(offlineOrOfflineModeOn, (isOffline) => {
    if (!isOffline && waits.current) loadMore();
  });
  return {
    ...loaded,
    hasMore,
    isLoadingMore,
    hasMoreFailed,
    loadMore,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      isAtTop.current = nativeEvent.contentOffset.y <= 10;
    },
  };
}

export type Pages = Pick<
  ReturnType<typeof useLoadedPages>,
  'hasMore' | 'isLoadingMore' | 'hasMoreFailed' | 'loadMore' | 'onScroll'
>;
