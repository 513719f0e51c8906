import type { RootState } from '@/store/rootReducer';

export const postsPath = ({ auth }: RootState) => `/accounts/${auth.data.currentUser.accountCode}/feed/posts`;

function options({ feed }: RootState) {
  const { searchedTerm, selectedFilterGroups: groupIds } = feed.data;
  const search = searchedTerm && `&search=${encodeURIComponent(searchedTerm)}`;
  return search + groupIds.map((id) => `&groupIds[]=${id}`).join('');
}

// The questions for the posts or personal records of the list, the pinned posts, and the number of new records.
export const listQuestion = (state: RootState) =>
  `${postsPath(state)}?pageSize=20${options(state)}&prPosts=${!state.feed.data.isFeedShowing}`;
export const pinnedQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20${options(state)}&pinnedPosts=true`;
export const countQuestion = (state: RootState) => `${postsPath(state)}/count?prPosts=true${options(state)}`;

/** All posts: neither searched nor filtered. */
export const allPostsQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20&prPosts=false`;
export const allPinnedQuestion = (state: RootState) => `${postsPath(state)}?pageSize=20&pinnedPosts=true`;
export const isOfPosts = (question = '') => question.endsWith('&prPosts=false');
