import { createAction } from '@reduxjs/toolkit';

import type { AccountGroup, MediaItem, UserSummary } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { Empty, FeedPost, FeedPostComment, FeedPostCommentReply, GroupTicks } from './types';

export const feedActions = {
  fetchFeed: operationActions<FeedPost[]>('FETCH_FEED'),
  fetchPinnedFeed: operationActions<FeedPost[]>('FETCH_PINNED_FEED'),
  fetchFeedCount: operationActions<{ count: number }>('FETCH_FEED_COUNT'),
  fetchPRs: operationActions<FeedPost[]>('FETCH_PRS'),
  fetchGroups: operationActions<AccountGroup[]>('FETCH_GROUPS'),
  fetchFeedUsers: operationActions<UserSummary[]>('FETCH_FEED_USERS'),
  fetchFeedPostById: operationActions<FeedPost>('FETCH_FEED_POST_BY_ID'),
  /** For the text that is being written. */
  uploadFeedMedia: operationActions<MediaItem>('UPLOAD_FEED_MEDIA'),
};

/** Posts, or personal records. */
export const setIsFeedShowing = createAction<boolean>('SET_IS_FEED_SHOWING');
export const setGlobalSearchTerm = createAction<string>('SET_GLOBAL_SEARCH_TERM');
/** The groups that filter the list. */
export const setSelectedFilterGroupsRedux = createAction<GroupTicks>('SET_SELECTED_FILTER_GROUPS_REDUX');

/** The open post. */
export const setSingleFeedPost = createAction<FeedPost | Empty>('SET_SINGLE_FEED_POST');

/** The time until which a post is pinned. Of this text and others the blank at the end is part. */
export const setSelectedPin = createAction<number | null>('SET_SELECTED_PIN ');
export const setIsPinSelectModalActive = createAction<boolean>('SET_IS_PIN_SELECT_MODAL_ACTIVE');
/** Forgets what was uploaded for the text being written. */
export const setUploadMediaNull = createAction('SET_UPLOAD_MEDIA_NULL');
/** The picture of the text being edited was removed or replaced. */
export const setWasEditMediaNixed = createAction<boolean>('SET_WAS_EDIT_MEDIA_NIXED');

export const setSelectedFeedPostGroupsRedux = createAction<GroupTicks>('SET_SELECTED_FEED_POST_GROUPS_REDUX');
export const setSelectedGroupsRedux = createAction<GroupTicks>('SET_SELECTED_GROUPS_REDUX');
export const setHasEditGroupsBeenEdited = createAction<boolean>('SET_IS_EDIT_GROUPS_BEEN_EDITED');

export const setEditFeedPostComment = createAction(
  'SET_EDIT_FEED_POST_COMMENT',
  (editableFeedPost: FeedPost | Empty, editableFeedPostComment: FeedPostComment | Empty) => ({
    payload: { editableFeedPost, editableFeedPostComment },
  }),
);

/** The comment that is being answered. */
export const setIsFeedPostCommentReplyingActive = createAction<FeedPostComment | Empty>(
  'SET_IS_FEED_POST_COMMENT_REPLYING_ACTIVE',
);
/** The reply that is being answered, with its comment. */
export const setIsFeedPostCommentReplyReplyingActive = createAction(
  'SET_IS_FEED_POST_COMMENT_REPLYING_REPLYING_ACTIVE',
  (feedPostCommentReply: FeedPostCommentReply | Empty, feedPostComment: FeedPostComment | Empty) => ({
    payload: { feedPostCommentReply, feedPostComment },
  }),
);
