import type { CommentValues } from '@/shared/comments/useCommentDraft';
import { useSentChanges } from '@/shared/drafts/useDraft';
import type { Unix } from '@/shared/types';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';

import { nothingWritten, readWritten, storedText, type Written } from './mentions';
import type { Address, FeedEntry, FeedPost, FeedPostRequest } from './types';

/** The form values of a comment and of a post. */
export type EntryValues = Written & CommentValues;
export type PostValues = EntryValues & {
  pinUntil: Unix | null;
  disableReplies: boolean;
  /** Who may see it. None: everybody. */
  groupIds: number[];
};

/** The comment that is being answered, and its writer. */
export type AnswerTarget = { commentId: number; userName: string };
/** An answer to the post or, with a `target`, to one of its comments. */
export type Answer = Written & { target?: AnswerTarget };

export const NEW_POST = 'new post';
/** The entry's place in the organisation, and the key of its changes. */
export const entryKey = ({ postId, commentId, replyId }: Address) =>
  `/feed/posts/${postId}${commentId ? `/comments/${commentId}` : ''}${replyId ? `/replies/${replyId}` : ''}`;
export const answersKey = (postId: number) => `${entryKey({ postId })}/comments`;

/** The post itself, or the comment or reply in it at this address. */
export function entryAt(post: FeedPost | undefined, { commentId, replyId }: Address): FeedEntry | undefined {
  const comment = post?.replies.find(({ id }) => id === commentId);
  if (replyId !== undefined) return comment?.replies.find(({ id }) => id === replyId);
  return commentId === undefined ? post : comment;
}

/** Looks for the entry in the open post, in the pinned ones and in the list. */
export function heldEntry({ feed: { data } }: RootState, address: Address) {
  const posts = [data.singleScreenFeedPost.data, ...(data.pinnedFeed.data ?? []), ...(data.feed.data ?? [])];
  return entryAt(posts.find((post) => post?.id === address.postId) ?? undefined, address);
}

const mediaOf = ({ media }: FeedEntry) => (media ? [media] : []);
export const valuesOf = (entry: FeedEntry): EntryValues => ({ ...readWritten(entry.postText), media: mediaOf(entry) });
export const postValuesOf = (post: FeedPost): PostValues => ({
  ...valuesOf(post),
  pinUntil: post.pinnedUntil,
  disableReplies: !post.replyAllowed,
  groupIds: post.groupAccess,
});

/** The request for these values. If a change has no medium any more, the one that was there `before` is removed. */
export const entryRequest = ({ media: [medium], ...written }: EntryValues, before?: FeedEntry) => ({
  postText: storedText(written),
  ...(medium ? { mediaId: medium.id } : before?.media ? { media: null } : {}),
});

export const postRequest = (values: PostValues, before?: FeedPost): FeedPostRequest => ({
  ...entryRequest(values, before),
  ...(values.pinUntil && { pinUntil: values.pinUntil }),
  ...(values.disableReplies && { disableReplies: true }),
  // An empty list makes it everybody's: it goes out only if that is the change.
  ...((values.groupIds.length || before?.groupAccess.length) && { groupIds: values.groupIds }),
});

/** The starting values of a new post. */
export function useEmptyPost(): PostValues {
  const groupIds = useAppSelector(({ feed }) => feed.data.selectedFeedPostGroups);
  return { ...nothingWritten, media: [], pinUntil: null, disableReplies: false, groupIds };
}

/** The entry, with changes of the user that are still on their way. */
export function useShownEntry<Entry extends FeedEntry>(address: Address, entry: Entry): Entry {
  const held = 'groupAccess' in entry ? postValuesOf(entry as FeedEntry as FeedPost) : valuesOf(entry);
  const underWay = useSentChanges<EntryValues>(entryKey(address), held);
  if (!Object.keys(underWay).length) return entry;
  const { media, ...written } = { ...held, ...underWay };
  return { ...entry, postText: storedText(written), media: media[0] ?? null };
}
