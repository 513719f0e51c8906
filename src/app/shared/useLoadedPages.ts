import { useRef } from 'react';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { LoadedPages } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Outcome } from '@/store/serverOperation';

import { useCustomNetworkStatus } from './useCustomNetworkStatus';
import { useLoaded } from './useLoaded';
import { useOnChange } from './useOnChange';

/**
 * Like `useLoaded`, for rows that come in pages. A list asks for more at its end, and `ListEnd` shows how that goes:
 * `onEndReached={list.loadMore}`, `ListFooterComponent={<ListEnd list={list} text="End of list" />}`.
 */
export function useLoadedPages<Row>(
  select: (state: RootState) => LoadedPages<Row>,
  question: string | undefined,
  load: (question: string, page?: number) => AppThunk<Promise<Outcome<unknown>>>,
) {
  const dispatch = useAppDispatch();
  const { next, isLoadingMore, hasMoreFailed } = useAppSelector(select);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const loaded = useLoaded<Row[]>(select, question, load, { keepsPlace: true });
  const hasMore = loaded.data !== undefined && next !== undefined;
  const waits = useRef(false);
  const loadMore = () => {
    if (!hasMore || question === undefined) return;
    waits.current = offlineOrOfflineModeOn;
    if (!offlineOrOfflineModeOn) void dispatch(load(question, next));
  };
  useOnChange(offlineOrOfflineModeOn, (isOffline) => {
    if (!isOffline && (waits.current || hasMoreFailed)) loadMore();
  });
  return { ...loaded, hasMore, isLoadingMore, hasMoreFailed, loadMore };
}

export type Pages = Pick<ReturnType<typeof useLoadedPages>, 'hasMore' | 'isLoadingMore' | 'hasMoreFailed' | 'loadMore'>;
