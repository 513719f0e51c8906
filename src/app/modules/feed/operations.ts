import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { loadFrom } from '@/store/loadFrom';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { feedActions, setGlobalSearchTerm, setIsFeedSearching, setSingleFeedPost } from './actions';
import { countQuestion, isOfPosts, pinnedQuestion, postsPath } from './feedQuestions';
import type { FeedPost } from './types';

/** After this time (ms) posts may have been deleted, so that others have moved up into the pages loaded before. */
const QUICK = 10_000;
const heldLonger = ({ feed }: RootState) => {
  const { data, at = 0, isReadOn } = feed.data.feed;
  return Date.now() - at < QUICK && !isReadOn ? undefined : data;
};

export const fetchPinnedFeed = (question: string) => loadFrom(feedActions.fetchPinnedFeed, question, { page: 1 });
export const fetchFeedCount = (question: string) => loadFrom(feedActions.fetchFeedCount, question);

/** Loads a page of the list. The first one of posts comes with the pinned ones and the number of records. */
export const fetchFeed =
  (question: string, page = 1): Operation<FeedPost[]> =>
  async (dispatch, getState) => {
    const state = getState();
    const posts = dispatch(loadFrom(feedActions.fetchFeed, question, { page, held: heldLonger }));
    if (page > 1 || !isOfPosts(question)) return posts;
    await Promise.all([
      dispatch(fetchPinnedFeed(pinnedQuestion(state))),
      dispatch(fetchFeedCount(countQuestion(state))),
    ]);
    return posts;
  };

export const postPath = (postId: number, state: RootState) => `${postsPath(state)}/${postId}`;

export const fetchFeedPost = (path: string) => loadFrom(feedActions.fetchFeedPostById, path);

type PostPage = 'SingleFeedPostScreen' | 'MainFeedEditScreen' | 'EditPostScreen';

/** Opens a loaded post on its own page, or in the editor. */
export const openFeedPost =
  (post: FeedPost, page: PostPage = 'SingleFeedPostScreen'): AppThunk =>
  (dispatch, getState) => {
    dispatch(setSingleFeedPost({ data: post, question: postPath(post.id, getState()) }));
    openPage(page, { postId: post.id });
  };

/** Searches the list for a hashtag. */
export const searchFeed =
  (hashtag: string): AppThunk =>
  (dispatch) => {
    dispatch(setGlobalSearchTerm(hashtag));
    dispatch(setIsFeedSearching(true));
    goBackTo('Feed');
  };
