import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isLoading, type LoadedPages, shown } from '@/store/loaded';
import { loadFrom } from '@/store/loadFrom';
import type { LoadActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';
import { readOn } from '@/store/sharedActions';

import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { useLoaded } from './useLoaded';
import { useNextTry } from './useNextTry';

/**
 * Like `useLoaded`, for rows that come in pages. A list asks for more at its end, and for new ones when its reader is
 * back at its top; `ListEnd` shows how that goes:
 * `<List pages={list} ListFooterComponent={<ListEnd list={list} text="End of list" />} …`. A load of its own has to see to
 * rows that are deleted elsewhere: see `pageBelow`.
 */
export function useLoadedPages<Row extends object>(
  select: (state: RootState) => LoadedPages<Row>,
  question: string | undefined,
  // biome-ignore lint/suspicious/noExplicitAny: a load may fail with anything
  load: LoadActions<Row[], any> | ((question: string, page?: number) => Operation),
) {
  const ask =
    typeof load === 'function'
      ? load
      : (path: string, page = 1) => loadFrom(load, path, { page, held: (state) => select(state).data });
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isAtTop = useRef(true);
  const loaded = useLoaded<Row[]>(select, question, ask, { isAtTop: () => isAtTop.current });
  const hasMore = useAppSelector(
    (state) => shown(select(state), question) !== undefined && Boolean(select(state).next),
  );
  const isLoadingMore = useAppSelector((state) => Boolean(select(state).isLoadingMore));
  const hasFailedToLoadMore = useAppSelector((state) => Boolean(select(state).hasMoreFailed));
  const isLoadingFirst = useAppSelector((state) => isLoading(select(state), question));
  const hasMoreFailed = hasMore && (hasFailedToLoadMore || offlineOrOfflineModeOn);
  /** A list may report its end at every change: what has failed only its user asks for again, or the next try. */
  const loadMore = (isWanted = false) => {
    const held = dispatch((_, getState) => select(getState()));
    if (!held.next || question === undefined || held.question !== question || (held.hasMoreFailed && !isWanted)) return;
    if (!offlineOrOfflineModeOn) void dispatch(ask(question, held.next));
  };
  useNextTry(hasMore && hasFailedToLoadMore, () => loadMore(true));
  return {
    ...loaded,
    hasMore,
    /** A list that has reached its end asks for more once this is true. */
    canLoadMore: hasMore && !hasMoreFailed && !isLoadingMore && !isLoadingFirst,
    isLoadingMore,
    hasMoreFailed,
    loadMore,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const wasAtTop = isAtTop.current;
      isAtTop.current = nativeEvent.contentOffset.y <= 10;
      if (wasAtTop && !isAtTop.current && isLoadingFirst && question) dispatch(readOn(question));
    },
  };
}

export type Pages = Pick<
  ReturnType<typeof useLoadedPages>,
  'hasMore' | 'canLoadMore' | 'isLoadingMore' | 'hasMoreFailed' | 'loadMore' | 'onScroll'
>;
