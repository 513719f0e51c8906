import type { FeedPost } from './types';

/** Comments and the replies to them. */
export const countComments = ({ replies }: FeedPost) =>
  replies.reduce((count, comment) => count + 1 + comment.replies.length, 0);
