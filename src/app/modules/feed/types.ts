import type { FlatUser, GmtText, MediaItem, Unix } from '@/shared/types';

/** Posts, comments and replies share one id space. */
export type FeedEntry = FlatUser & {
  id: number;
  createdAt: GmtText;
  postText: string; // may hold mentions
  media: MediaItem | null;
  fistBumps: number;
  fistBumpActive: boolean; // the asking user's own
  editAllowed: boolean;
  deleteAllowed: boolean; // for the asking user
};

export type FeedPostCommentReply = FeedEntry;

export type FeedPostComment = FeedEntry & { replies: FeedPostCommentReply[] }; // newest first

export type FeedPost = FeedEntry & {
  pinned: boolean;
  pinnedUntil: Unix | null; // set whenever pinned is true
  replyAllowed: boolean;
  groupAccess: number[]; // group ids, [] = everybody
  replies: FeedPostComment[]; // newest first
};

export type FeedPostRequest = {
  postText: string;
  mediaId?: number;
  media?: null; // an edit removes the medium
  pinUntil?: Unix;
  disableReplies?: true;
  groupIds?: number[];
};

export type FeedCommentRequest = Pick<FeedPostRequest, 'postText' | 'mediaId' | 'media'>;

/** A comment or reply that is a GIF and nothing else. */
export type FeedGifRequest = { mediaId: number; messageBody: ''; userId: number };

/** Where a post stands, or a comment on it, or a reply to that comment. */
export type Address = { postId: number; commentId?: number; replyId?: number };
