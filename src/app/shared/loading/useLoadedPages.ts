import { useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { type LoadedPages, shown } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { useOnChange } from '../useOnChange';
import { useLoaded } from './useLoaded';

/**
 * Like `useLoaded`, for rows that come in pages. A list asks for more at its end, and `ListEnd` shows how that goes:
 * `onEndReached={list.loadMore}`, `ListFooterComponent={<ListEnd list={list} text="End of list" />}`.
 */
export function useLoadedPages<Row>(
  select: (state: RootState) => LoadedPages<Row>,
  question: string | undefined,
  load: (question: string, page?: number) => Operation,
) {
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const loaded = useLoaded<Row[]>(select, question, load, { keepsPlace: true });
  const hasMore = useAppSelector(
    (state) => shown(select(state), question) !== undefined && Boolean(select(state).next),
  );
  const isLoadingMore = useAppSelector((state) => Boolean(select(state).isLoadingMore));
  const hasMoreFailed = useAppSelector((state) => Boolean(select(state).hasMoreFailed));
  const waits = useRef(false);
  const loadMore = () => {
    const held = dispatch((_, getState) => select(getState()));
    if (!held.next || question === undefined || held.of !== question) return;
    waits.current = offlineOrOfflineModeOn;
    if (!offlineOrOfflineModeOn) void dispatch(load(question, held.next));
  };
  useOnChange(offlineOrOfflineModeOn, (isOffline) => {
    if (!isOffline && (waits.current || hasMoreFailed)) loadMore();
  });
  return { ...loaded, hasMore, isLoadingMore, hasMoreFailed, loadMore };
}

export type Pages = Pick<ReturnType<typeof useLoadedPages>, 'hasMore' | 'isLoadingMore' | 'hasMoreFailed' | 'loadMore'>;
