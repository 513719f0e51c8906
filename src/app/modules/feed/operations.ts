import { authedClient } from '@/platform/http';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { feedActions } from './actions';
import type { FeedPost } from './types';

const postsPath = (accountCode: number) => `/accounts/${accountCode}/feed/posts`;

const getPosts = async (path: string) => (await authedClient.get<FeedPost[]>(path)).data;

/** The search and the chosen groups, as the list's requests carry them. */
function listOptions({ feed }: RootState) {
  const { globalSearchTerm, selectedFilterGroups } = feed.data;
  const search = globalSearchTerm && `&search=${encodeURIComponent(globalSearchTerm)}`;
  const groupIds = Object.keys(selectedFilterGroups).filter((id) => selectedFilterGroups[Number(id)]);
  return search + groupIds.map((id) => `&groupIds[]=${id}`).join('');
}

const firstPage = (actions: typeof feedActions.fetchFeed, place: string, path: string) =>
  serverOperation({ actions, place, request: async () => ({ data: await getPosts(path), page: 1 }) });

/** The first page, searched and filtered. Posts come with the pinned ones and the number of new personal records. */
export const fetchFeedWithOptions =
  (accountCode: number): AppThunk =>
  (dispatch, getState) => {
    const { isFeedShowing } = getState().feed.data;
    const path = postsPath(accountCode);
    const options = listOptions(getState());
    const page = `${path}?page=1&pageSize=20${options}`;
    void dispatch(firstPage(feedActions.fetchFeed, 'feed', `${page}&prPosts=${!isFeedShowing}`));
    if (!isFeedShowing) return;
    void dispatch(firstPage(feedActions.fetchPinnedFeed, 'pinnedFeed', `${page}&pinnedPosts=true`));
    void dispatch(
      serverOperation({
        actions: feedActions.fetchFeedCount,
        place: 'feedPRCount',
        request: async () => (await authedClient.get<{ count: number }>(`${path}/count?prPosts=true${options}`)).data,
      }),
    );
  };

/** The first page of personal records, searched and filtered. */
export const fetchPRsWithOptions =
  (accountCode: number): AppThunk =>
  (dispatch, getState) => {
    const path = `${postsPath(accountCode)}?page=1&pageSize=20&prPosts=true${listOptions(getState())}`;
    void dispatch(firstPage(feedActions.fetchPRs, 'feed', path));
  };

export const fetchFeedPostById = (accountCode: number, postId: number) =>
  serverOperation({
    actions: feedActions.fetchFeedPostById,
    place: 'singleScreenFeedPost',
    request: async () => (await authedClient.get<FeedPost>(`${postsPath(accountCode)}/${postId}`)).data,
  });
