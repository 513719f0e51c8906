import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { LoadedPages } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { useCustomNetworkStatus } from './useCustomNetworkStatus';
import { useLoaded } from './useLoaded';

/** Like `useLoaded`, for rows that come in pages. A list asks for more at its end: `onEndReached={loadMore}`. */
export function useLoadedPages<Row>(
  select: (state: RootState) => LoadedPages<Row>,
  question: string | undefined,
  load: (question: string, page?: number) => AppThunk<Promise<unknown>>,
) {
  const dispatch = useAppDispatch();
  const { next, isLoadingMore } = useAppSelector(select);
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const loaded = useLoaded<Row[]>(select, question, load);
  const hasMore = loaded.data !== undefined && next !== undefined;
  const loadMore = () => {
    if (hasMore && question !== undefined && !offlineOrOfflineModeOn) void dispatch(load(question, next));
  };
  return { ...loaded, hasMore, isLoadingMore, loadMore };
}
