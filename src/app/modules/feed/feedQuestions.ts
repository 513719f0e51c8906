import type { RootState } from '@/store/rootReducer';

export const postsPath = ({ auth }: RootState) => `/accounts/${auth.data.currentUser.accountCode}/feed/posts`;

/** One or two letters are no search. */
const LEAST_SEARCH = 3;

function options({ feed }: RootState) {
  const { globalSearchTerm: term, selectedFilterGroups: groupIds } = feed.data;
  const search = term.length < LEAST_SEARCH ? '' : `&search=${encodeURIComponent(term)}`;
  return search + groupIds.map((id) => `&groupIds[]=${id}`).join('');
}

// What the list shows: posts or personal records, as searched and filtered, the pinned ones, and how many records are new.
export const listQuestion = (state: RootState) =>
  `${postsPath(state)}?pageSize=20${options(state)}&prPosts=${!state.feed.data.isFeedShowing}`;
export const pinnedQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20${options(state)}&pinnedPosts=true`;
export const countQuestion = (state: RootState) => `${postsPath(state)}/count?prPosts=true${options(state)}`;

/** All posts: neither searched nor filtered. */
export const allPostsQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20&prPosts=false`;
export const allPinnedQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20&pinnedPosts=true`;
export const isOfPosts = (question = '') => question.endsWith('&prPosts=false');
