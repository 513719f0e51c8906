import type { CommentValues } from '@/shared/comments/useCommentDraft';
import type { Unix } from '@/shared/types';
import { useSentChanges, useWritten } from '@/shared/written/useWritten';
import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';

import { nothingWritten, readWritten, storedText, type Written } from './mentions';
import type { Address, FeedEntry, FeedPost, FeedPostRequest } from './types';

/** What stands in the form of a comment, and of a post. */
export type EntryValues = Written & CommentValues;
export type PostValues = EntryValues & { pinUntil: Unix | null; disableReplies: boolean; groupIds: number[] };

/** The comment that is being answered, and whom the answer is for. */
export type AnswerTarget = { commentId: number; userName: string };
/** What is written goes below the post, or below the comment that is being answered. */
export type Answer = Written & { target?: AnswerTarget };

export const NEW_POST = 'new post';
/** Its place in the organisation, which is also the name under which `useWritten` keeps what is changed of it. */
export const entryThing = ({ postId, commentId, replyId }: Address) =>
  `/feed/posts/${postId}${commentId ? `/comments/${commentId}` : ''}${replyId ? `/replies/${replyId}` : ''}`;
export const answerThing = (postId: number) => `${entryThing({ postId })}/comments`;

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

/** As it is sent. A change that has no medium any more takes off the one that was there `before`. */
export const entryRequest = ({ media: [medium], ...written }: EntryValues, before?: FeedEntry) => ({
  postText: storedText(written),
  ...(medium ? { mediaId: medium.id } : before?.media ? { media: null } : {}),
});

export const postRequest = (values: PostValues, before?: FeedEntry): FeedPostRequest => ({
  ...entryRequest(values, before),
  ...(values.pinUntil && { pinUntil: values.pinUntil }),
  ...(values.disableReplies && { disableReplies: true }),
  ...(values.groupIds.length && { groupIds: values.groupIds }),
});

/** What is written for a new post, or changed of one. */
export function usePostForm(postId?: number) {
  const groupIds = useAppSelector(({ feed }) => feed.data.selectedFeedPostGroups) ?? [];
  const post = useAppSelector((state) => (postId === undefined ? undefined : heldEntry(state, { postId })));
  const empty = { ...nothingWritten, media: [], pinUntil: null, disableReplies: false, groupIds };
  const held: PostValues = post ? postValuesOf(post as FeedPost) : empty;
  return useWritten(postId === undefined ? NEW_POST : entryThing({ postId }), held, { isChange: postId !== undefined });
}

/** The entry, with changes of the user that are still on their way. */
export function useShownEntry<Entry extends FeedEntry>(address: Address, entry: Entry): Entry {
  const underWay = useSentChanges<EntryValues>(entryThing(address));
  if (!Object.keys(underWay).length) return entry;
  const { media, ...written } = { ...valuesOf(entry), ...underWay };
  return { ...entry, postText: storedText(written), media: media[0] ?? null };
}
