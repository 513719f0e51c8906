import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { MediaItem } from '@/shared/types';
import { loadingFlags } from '@/store/operationActions';
import type { ServerFailure } from '@/store/serverFailure';
import { connectionChange } from '@/store/sharedActions';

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

const PAGE_SIZE = 20;

type FeedData = {
  /** Posts, or personal records while `isFeedShowing` is false. */
  feed: FeedPost[];
  isFeedShowing: boolean;
  page: number;
  isEndOfList: boolean;
  pinnedFeed: FeedPost[];
  feedPRCount: { count?: number };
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
  feed: [],
  isFeedShowing: true,
  page: 0,
  isEndOfList: false,
  pinnedFeed: [],
  feedPRCount: {},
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
    .addCase(feedActions.fetchPinnedFeed.fulfilled, (state, { payload }) => {
      state.pinnedFeed = payload.data;
    })
    .addCase(feedActions.fetchFeedCount.fulfilled, (state, { payload }) => {
      state.feedPRCount = payload;
    })
    .addCase(setIsFeedShowing, (state, { payload }) => {
      state.isFeedShowing = payload;
      state.globalSearchTerm = '';
      state.page = 1;
    })
    .addCase(setGlobalSearchTerm, (state, { payload }) => {
      state.globalSearchTerm = payload;
    })
    .addCase(setSelectedFilterGroupsRedux, (state, { payload }) => {
      state.selectedFilterGroups = payload;
    })
    .addCase(feedActions.fetchFeedPostById.start, (state) => {
      state.singleScreenFeedPost = {};
    })
    .addCase(feedActions.fetchFeedPostById.fulfilled, (state, { payload }) => {
      state.singleScreenFeedPost = payload;
    })
    .addCase(setSingleFeedPost, (state, { payload }) => {
      state.singleScreenFeedPost = payload;
    })
    .addCase(setIsFeedPostCommentReplyingActive, (state, { payload }) => {
      state.feedPostCommentReplying = payload;
    })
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
    .addCase(setWasEditMediaNixed, (state, { payload }) => {
      state.wasEditMediaNixed = payload;
    })
    .addCase(setSelectedPin, (state, { payload }) => {
      state.selectedPin = payload;
    })
    .addCase(setIsPinSelectModalActive, (state, { payload }) => {
      state.isPinSelectModalActive = payload;
    })
    .addCase(setSelectedFeedPostGroupsRedux, (state, { payload }) => {
      state.selectedFeedPostGroups = payload;
    })
    .addCase(setSelectedGroupsRedux, (state, { payload }) => {
      state.selectedGroups = payload;
    })
    .addCase(setHasEditGroupsBeenEdited, (state, { payload }) => {
      state.hasEditGroupsBeenEdited = payload;
    })
    .addCase(setEditFeedPostComment, (state, { payload }) => {
      Object.assign(state, payload, { wasEditMediaNixed: false });
    });
  for (const { fulfilled } of [feedActions.fetchFeed, feedActions.fetchPRs]) {
    builder.addCase(fulfilled, (state, { payload }) => {
      state.feed = payload.data;
      state.page = payload.page;
      state.isEndOfList = payload.data.length < PAGE_SIZE;
    });
  }
});

/** The list shows its placeholder until the first load has ended. */
const initialUi = { isFeedLoading: true, isPinnedFeedLoading: false, isSingleFeedPostLoading: false };

const ui = createReducer(initialUi, (builder) => {
  builder.addCase(connectionChange, () => ({
    isFeedLoading: false,
    isPinnedFeedLoading: false,
    isSingleFeedPostLoading: false,
  }));
  loadingFlags(builder, {
    isFeedLoading: [feedActions.fetchFeed, feedActions.fetchPRs],
    isPinnedFeedLoading: [feedActions.fetchPinnedFeed],
    isSingleFeedPostLoading: [feedActions.fetchFeedPostById],
  });
});

export const feedReducer = combineReducers({ data, ui });
