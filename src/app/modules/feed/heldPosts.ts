import { useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';

import type { Address, FeedPost } from './types';

/** The open one, the pinned ones and the list. */
export const heldPosts = ({ feed: { data } }: RootState) => [
  ...(data.singleScreenFeedPost.data ? [data.singleScreenFeedPost.data] : []),
  ...(data.pinnedFeed.data ?? []),
  ...(data.feed.data ?? []),
];

/** The entry as a post has it. */
export function entryAt(post: FeedPost | undefined, { commentId, replyId }: Omit<Address, 'postId'>) {
  const comment = post?.replies.find(({ id }) => id === commentId);
  if (replyId !== undefined) return comment?.replies.find(({ id }) => id === replyId);
  return commentId === undefined ? post : comment;
}

export const useHeldPost = (postId: number) =>
  useAppSelector((state) => heldPosts(state).find(({ id }) => id === postId));
