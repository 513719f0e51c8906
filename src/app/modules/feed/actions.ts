import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { AccountGroup, UserSummary } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import { type Address, FeedCount, type FeedEntry, FeedPost } from './types';

export const feedActions = {
  fetchFeed: loadActions('FETCH_FEED', list(FeedPost)),
  fetchPinnedFeed: loadActions('FETCH_PINNED_FEED', list(FeedPost)),
  fetchFeedCount: loadActions('FETCH_FEED_COUNT', FeedCount),
  fetchGroups: loadActions('FETCH_GROUPS', list(AccountGroup)),
  fetchFeedUsers: loadActions('FETCH_FEED_USERS', list(UserSummary)),
  fetchFeedPostById: loadActions<FeedPost | null>('FETCH_FEED_POST_BY_ID', FeedPost),
};

/** The post or comment below which the entry was written. A post has none. */
export type Parent = Omit<Address, 'replyId'> | null;
type Created = {
  parent: Parent;
  entry: FeedEntry;
  /** Whether the new post belongs into the list that is shown. */
  isListed: boolean;
};

const changes = (kind: string) => ({
  create: operationActions<Created, string>(`CREATE_${kind}`),
  edit: operationActions<{ address: Address; entry: FeedEntry }, string>(`EDIT_${kind}`),
  remove: operationActions<Address, string>(`DELETE_${kind}`),
  fistBump: operationActions<{ address: Address } & Pick<FeedEntry, 'fistBumps' | 'fistBumpActive'>, string>(
    `FIST_BUMP_${kind}`,
  ),
});

export const entryActions = {
  post: changes('FEED_POST'),
  comment: changes('FEED_POST_COMMENT'),
  reply: changes('FEED_POST_COMMENT_REPLY'),
};

/** Shows posts, or personal records. */
export const setIsFeedShowing = createAction<boolean>('SET_IS_FEED_SHOWING');
/** Opens the search. Closing it clears the text. */
export const setIsFeedSearching = createAction<boolean>('SET_IS_FEED_SEARCHING');
export const setGlobalSearchTerm = createAction<string>('SET_GLOBAL_SEARCH_TERM');
export const clearFilterAndSearch = createAction('CLEAR_FILTER_AND_SEARCH');

/** Ids of groups: those that filter the list, and those that are ticked for the next post. */
export const setSelectedFilterGroups = createAction<number[]>('SET_SELECTED_FILTER_GROUPS_REDUX');
export const setSelectedFeedPostGroups = createAction<number[]>('SET_SELECTED_FEED_POST_GROUPS_REDUX');

/** A copy of the post, which shows until the newest version has come. */
export const setSingleFeedPost = createAction<{ data: FeedPost; question: string }>('SET_SINGLE_FEED_POST');
