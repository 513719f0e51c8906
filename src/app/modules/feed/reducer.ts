import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { AccountGroup, MediaItem, UserSummary } from '@/shared/types';
import { type Loaded, type LoadedPages, loadedFields } from '@/store/loaded';
import { loadingFlags } from '@/store/operationActions';
import type { ServerFailure } from '@/store/serverFailure';
import { set } from '@/store/set';

import {
  feedActions,
  setEditFeedPostComment,
  setGlobalSearchTerm,
  setHasEditGroupsBeenEdited,
  setIsFeedPostCommentReplyingActive,
  setIsFeedPostCommentReplyReplyingActive,
  setIsFeedShowing,
  setIsPinSelectModalActive,
  setSelectedFeedPostGroupsRedux,
  setSelectedFilterGroupsRedux,
  setSelectedGroupsRedux,
  setSelectedPin,
  setSingleFeedPost,
  setUploadMediaNull,
  setWasEditMediaNixed,
} from './actions';
import type { Empty, FeedPost, FeedPostComment, FeedPostCommentReply, GroupTicks } from './types';

const { fetchFeed, fetchPRs, fetchPinnedFeed, fetchFeedCount } = feedActions;

type FeedData = {
  /** Posts, or personal records while `isFeedShowing` is false. */
  feed: LoadedPages<FeedPost>;
  isFeedShowing: boolean;
  pinnedFeed: Loaded<FeedPost[]>;
  feedPRCount: Loaded<{ count: number }>;
  /** Of the organisation. Without any it has no feed. */
  groups: Loaded<AccountGroup[]>;
  /** Who may be mentioned. */
  feedUsers: Loaded<UserSummary[]>;
  /** The service's refusal of the first page. */
  initialFeedError: ServerFailure['response'] | Empty;
  globalSearchTerm: string;
  selectedFilterGroups: GroupTicks;
  /** The open post. */
  singleScreenFeedPost: FeedPost | Empty;
  feedPostCommentReplying: FeedPostComment | Empty;
  feedPostCommentReplyReplying: FeedPostCommentReply | Empty;
  replyReplyingCommentParent: FeedPostComment | Empty;
  uploadFeedMedia: MediaItem | Empty;
  wasEditMediaNixed: boolean;
  selectedPin: number | null;
  isPinSelectModalActive: boolean;
  /** Of a new post. */
  selectedFeedPostGroups: GroupTicks;
  selectedGroups: GroupTicks;
  hasEditGroupsBeenEdited: boolean;
  editableFeedPost: FeedPost | Empty;
  editableFeedPostComment: FeedPostComment | Empty;
};

const initialData: FeedData = {
  feed: {},
  isFeedShowing: true,
  pinnedFeed: {},
  feedPRCount: {},
  groups: {},
  feedUsers: {},
  initialFeedError: {},
  globalSearchTerm: '',
  selectedFilterGroups: {},
  singleScreenFeedPost: {},
  feedPostCommentReplying: {},
  feedPostCommentReplyReplying: {},
  replyReplyingCommentParent: {},
  uploadFeedMedia: {},
  wasEditMediaNixed: false,
  selectedPin: null,
  isPinSelectModalActive: false,
  selectedFeedPostGroups: {},
  selectedGroups: {},
  hasEditGroupsBeenEdited: false,
  editableFeedPost: {},
  editableFeedPostComment: {},
};

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(feedActions.fetchFeed.rejected, (state, { payload }) => {
      state.initialFeedError = payload.response ?? state.initialFeedError;
    })
    .addCase(setIsFeedShowing, (state, { payload }) => {
      state.isFeedShowing = payload;
      state.globalSearchTerm = '';
    })
    .addCase(setGlobalSearchTerm, set('globalSearchTerm'))
    .addCase(setSelectedFilterGroupsRedux, set('selectedFilterGroups'))
    .addCase(feedActions.fetchFeedPostById.start, (state) => {
      state.singleScreenFeedPost = {};
    })
    .addCase(feedActions.fetchFeedPostById.fulfilled, set('singleScreenFeedPost'))
    .addCase(setSingleFeedPost, set('singleScreenFeedPost'))
    .addCase(setIsFeedPostCommentReplyingActive, set('feedPostCommentReplying'))
    .addCase(setIsFeedPostCommentReplyReplyingActive, (state, { payload }) => {
      state.feedPostCommentReplyReplying = payload.feedPostCommentReply;
      state.replyReplyingCommentParent = payload.feedPostComment;
    })
    .addCase(feedActions.uploadFeedMedia.fulfilled, (state, { payload }) => {
      state.uploadFeedMedia = payload;
      state.wasEditMediaNixed = true;
    })
    .addCase(setUploadMediaNull, (state) => {
      state.uploadFeedMedia = {};
    })
    .addCase(setWasEditMediaNixed, set('wasEditMediaNixed'))
    .addCase(setSelectedPin, set('selectedPin'))
    .addCase(setIsPinSelectModalActive, set('isPinSelectModalActive'))
    .addCase(setSelectedFeedPostGroupsRedux, set('selectedFeedPostGroups'))
    .addCase(setSelectedGroupsRedux, set('selectedGroups'))
    .addCase(setHasEditGroupsBeenEdited, set('hasEditGroupsBeenEdited'))
    .addCase(setEditFeedPostComment, (state, { payload }) => {
      Object.assign(state, payload, { wasEditMediaNixed: false });
    });
  loadedFields(builder, {
    pinnedFeed: fetchPinnedFeed,
    feedPRCount: fetchFeedCount,
    groups: feedActions.fetchGroups,
    feedUsers: feedActions.fetchFeedUsers,
  });
  loadedFields(builder, { feed: [fetchFeed, fetchPRs] }, { pageSize: 20 });
});

const ui = createReducer({ isSingleFeedPostLoading: false }, (builder) => {
  loadingFlags(builder, { isSingleFeedPostLoading: [feedActions.fetchFeedPostById] });
});

export const feedReducer = combineReducers({ data, ui });
