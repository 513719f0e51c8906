import { flag, id, list, needed, number, orNull, record, type TypeOf, text } from '@/platform/schema';
import { flatUser, MediaItem, type Unix } from '@/shared/types';

/** Posts, comments and replies share one id space. */
const entry = {
  ...flatUser,
  id,
  createdAt: text, // GmtText
  postText: text, // may hold mentions
  media: orNull(MediaItem),
  fistBumps: number,
  fistBumpActive: flag, // the asking user's own
  editAllowed: flag,
  deleteAllowed: flag, // for the asking user
};
export const FeedEntry = record(entry);
export interface FeedEntry extends TypeOf<typeof FeedEntry> {}

export type FeedPostCommentReply = FeedEntry;

export const FeedPostComment = record({ ...entry, replies: list(FeedEntry) }); // newest first
export interface FeedPostComment extends TypeOf<typeof FeedPostComment> {}

/** Some services send whole groups in place of their ids. */
const groupId: typeof id = {
  ...id,
  read: (sent) => id.read((sent as { id?: unknown }).id ?? sent),
};

export const FeedPost = record({
  ...entry,
  pinned: flag,
  pinnedUntil: orNull(number), // Unix; set whenever pinned is true
  replyAllowed: flag,
  groupAccess: list(groupId), // [] = everybody
  replies: list(FeedPostComment), // newest first
});
export interface FeedPost extends TypeOf<typeof FeedPost> {}

/** The answer to a fist bump. */
export const FistBumps = record({ fistBumps: needed(number), fistBumpActive: needed(flag) });

/** The number of personal records. */
export const FeedCount = record({ count: needed(number) });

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

/** The ids that lead to a post, to a comment on it, or to a reply to that comment. */
export type Address = { postId: number; commentId?: number; replyId?: number };
