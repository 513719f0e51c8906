import { authedClient, recordOf } from '@/platform/http';
import { loadFrom } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { feedActions } from './actions';
import type { FeedPost } from './types';

const postsPath = (accountCode: number) => `/accounts/${accountCode}/feed/posts`;

/** The search and the chosen groups, as the list's requests carry them. */
function listOptions({ feed }: RootState) {
  const { globalSearchTerm, selectedFilterGroups } = feed.data;
  const search = globalSearchTerm && `&search=${encodeURIComponent(globalSearchTerm)}`;
  const groupIds = Object.keys(selectedFilterGroups).filter((id) => selectedFilterGroups[Number(id)]);
  return search + groupIds.map((id) => `&groupIds[]=${id}`).join('');
}

const FIRST = { page: 1 };

/** The first page, searched and filtered. Posts come with the pinned ones and the number of new personal records. */
export const fetchFeedWithOptions =
  (accountCode: number): AppThunk =>
  (dispatch, getState) => {
    const { isFeedShowing } = getState().feed.data;
    const path = postsPath(accountCode);
    const options = listOptions(getState());
    const list = `${path}?pageSize=20${options}`;
    void dispatch(loadFrom(feedActions.fetchFeed, `${list}&prPosts=${!isFeedShowing}`, FIRST));
    if (!isFeedShowing) return;
    void dispatch(loadFrom(feedActions.fetchPinnedFeed, `${list}&pinnedPosts=true`, FIRST));
    void dispatch(loadFrom(feedActions.fetchFeedCount, `${path}/count?prPosts=true${options}`, { read: recordOf }));
  };

/** The first page of personal records, searched and filtered. */
export const fetchPRsWithOptions =
  (accountCode: number): AppThunk =>
  (dispatch, getState) => {
    const path = `${postsPath(accountCode)}?pageSize=20&prPosts=true${listOptions(getState())}`;
    void dispatch(loadFrom(feedActions.fetchPRs, path, FIRST));
  };

export const fetchFeedPostById = (accountCode: number, postId: number) =>
  serverOperation({
    actions: feedActions.fetchFeedPostById,
    place: 'singleScreenFeedPost',
    request: async () => recordOf(await authedClient.get<FeedPost>(`${postsPath(accountCode)}/${postId}`), 'id'),
  });
