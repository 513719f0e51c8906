import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { AccountGroup, UserSummary } from '@/shared/types';
import { type Loaded, type LoadedPages, loadedFields, removeRows } from '@/store/loaded';
import { set } from '@/store/set';
import { withFirst } from '@/store/withFirst';

import {
  clearFilterAndSearch,
  entryActions,
  feedActions,
  setGlobalSearchTerm,
  setIsFeedSearching,
  setIsFeedShowing,
  setSelectedFeedPostGroups,
  setSelectedFilterGroups,
  setSingleFeedPost,
} from './actions';
import { isOfPosts } from './feedQuestions';
import type { Address, FeedEntry, FeedPost } from './types';

const PAGE = 20;

type FeedData = {
  /** Posts, or personal records while `isFeedShowing` is false. */
  feed: LoadedPages<FeedPost>;
  pinnedFeed: Loaded<FeedPost[]>;
  feedPRCount: Loaded<{ count: number }>;
  /** The organisation's groups. Without any it has no feed. */
  groups: Loaded<AccountGroup[]>;
  /** Who may be mentioned. */
  feedUsers: Loaded<UserSummary[]>;
  isFeedShowing: boolean;
  isFeedSearching: boolean;
  /** The text in the search box, and the one that the list was last searched for. */
  globalSearchTerm: string;
  searchedTerm: string;
  selectedFilterGroups: number[];
  /** The open post; null once it has been deleted. */
  singleScreenFeedPost: Loaded<FeedPost | null>;
  /** Who may see the next post. */
  selectedFeedPostGroups: number[];
};

const noSearch = { globalSearchTerm: '', searchedTerm: '' };
/** Shorter texts are not searched for. */
const LEAST_SEARCH = 3;

const initialData: FeedData = {
  feed: {},
  pinnedFeed: {},
  feedPRCount: {},
  groups: {},
  feedUsers: {},
  isFeedShowing: true,
  isFeedSearching: false,
  ...noSearch,
  selectedFilterGroups: [],
  singleScreenFeedPost: {},
  selectedFeedPostGroups: [],
};

type Parent = FeedEntry & { replies: FeedEntry[] };

const without = (entries: FeedEntry[], id: number) => entries.filter((entry) => entry.id !== id);
const find = <Entry extends FeedEntry>(entries: Entry[] | undefined, id: number | undefined) =>
  entries?.find((entry) => entry.id === id);

/** Changes an entry wherever its post is held: in the list, among the pinned ones and on its own page. */
function changeEntry(
  { feed, pinnedFeed, singleScreenFeedPost: { data: open } }: FeedData,
  { postId, commentId, replyId }: Address,
  change: (entry: FeedEntry | Parent) => void,
) {
  for (const post of [open, find(pinnedFeed.data, postId), find(feed.data, postId)]) {
    if (post?.id !== postId) continue;
    const comment = commentId === undefined ? undefined : find(post.replies, commentId);
    const entry = replyId !== undefined ? find(comment?.replies, replyId) : commentId !== undefined ? comment : post;
    if (entry) change(entry);
  }
}

/** Moves a post whose pin has changed: to the end of the pinned ones, or to the top of the list. */
function movePost({ feed, pinnedFeed }: FeedData, postId: number) {
  const listed = find(feed.data, postId);
  const pinned = find(pinnedFeed.data, postId);
  const isIt = ({ id }: FeedPost) => id === postId;
  if (listed?.pinned && !pinned) {
    removeRows(feed, isIt, PAGE);
    pinnedFeed.data?.push(listed);
  }
  if (pinned && !pinned.pinned) {
    removeRows(pinnedFeed, isIt, PAGE);
    if (isOfPosts(feed.question) && !listed) feed.data?.unshift(pinned);
  }
}

const { post, comment, reply } = entryActions;

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setIsFeedShowing, (state, { payload }) => {
      Object.assign(state, { isFeedShowing: payload, isFeedSearching: false, ...noSearch });
    })
    .addCase(setIsFeedSearching, (state, { payload }) => {
      state.isFeedSearching = payload;
      if (!payload) Object.assign(state, noSearch);
    })
    .addCase(setGlobalSearchTerm, (state, { payload }) => {
      state.globalSearchTerm = payload;
      if (!payload || payload.length >= LEAST_SEARCH) state.searchedTerm = payload;
    })
    .addCase(clearFilterAndSearch, (state) => {
      Object.assign(state, { isFeedSearching: false, ...noSearch, selectedFilterGroups: [] });
    })
    .addCase(setSelectedFilterGroups, set('selectedFilterGroups'))
    .addCase(setSelectedFeedPostGroups, set('selectedFeedPostGroups'))
    .addCase(setSingleFeedPost, set('singleScreenFeedPost'))
    // Also updates the lists: others may have answered the post since they were loaded.
    .addCase(feedActions.fetchFeedPostById.fulfilled, (state, { payload: newest }) => {
      if (!newest) return;
      changeEntry(state, { postId: newest.id }, (held) => Object.assign(held, newest));
      movePost(state, newest.id);
    })
    .addMatcher(
      isAnyOf(post.create.fulfilled, comment.create.fulfilled, reply.create.fulfilled),
      (state, { payload: { parent, entry, isListed } }) => {
        if (parent)
          changeEntry(state, parent, (above) =>
            Object.assign(above, { replies: withFirst(entry, (above as Parent).replies) }),
          );
        const list = (entry as FeedPost).pinned ? state.pinnedFeed : state.feed;
        if (isListed) list.data = withFirst(entry as FeedPost, list.data);
      },
    )
    .addMatcher(
      isAnyOf(post.edit.fulfilled, comment.edit.fulfilled, reply.edit.fulfilled),
      (state, { payload: { address, entry } }) => {
        changeEntry(state, address, (before) => {
          // Keeps answers that have come meanwhile.
          const answers = 'replies' in before ? { replies: before.replies } : {};
          Object.assign(before, entry, answers);
        });
        movePost(state, address.postId);
      },
    )
    .addMatcher(
      isAnyOf(post.remove.fulfilled, comment.remove.fulfilled, reply.remove.fulfilled),
      (state, { payload: { postId, commentId, replyId } }) => {
        if (commentId !== undefined) {
          const above = { postId, commentId: replyId === undefined ? undefined : commentId };
          changeEntry(state, above, (entry) =>
            Object.assign(entry, { replies: without((entry as Parent).replies, replyId ?? commentId) }),
          );
          return;
        }
        if (state.singleScreenFeedPost.data?.id === postId) state.singleScreenFeedPost.data = null;
      },
    )
    .addMatcher(
      isAnyOf(post.fistBump.fulfilled, comment.fistBump.fulfilled, reply.fistBump.fulfilled),
      (state, { payload: { address, ...fistBumps } }) =>
        changeEntry(state, address, (entry) => Object.assign(entry, fistBumps)),
    );
  loadedFields(builder, {
    feed: { load: feedActions.fetchFeed, pageSize: PAGE },
    pinnedFeed: feedActions.fetchPinnedFeed,
    feedPRCount: feedActions.fetchFeedCount,
    groups: feedActions.fetchGroups,
    feedUsers: feedActions.fetchFeedUsers,
    singleScreenFeedPost: feedActions.fetchFeedPostById,
  });
});

export const feedReducer = combineReducers({ data });
