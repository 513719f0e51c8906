import { authedClient, readAnswer } from '@/platform/http';
import type { Comment, CommentValues } from '@/shared/comments/useCommentDraft';
import type { LayOver } from '@/shared/drafts/sendDraft';
import { readMentions } from '@/shared/text/readMentions';
import { readGmt } from '@/shared/time/dates';
import { creation } from '@/store/creation';
import { deletedMeanwhile } from '@/store/deletedMeanwhile';
import { deletion } from '@/store/deletion';
import { isSameText, orArrived, wholeOf } from '@/store/orArrived';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { journalActions } from './actions';
import { entryPath } from './journalQuestion';
import { JournalComment, type JournalCommentRequest, JournalEntryRecord } from './types';

type Entry = Pick<JournalEntryRecord, 'id' | 'userId' | 'comments'>;

async function fetchComments(path: string) {
  const answer = await authedClient.get(path);
  return { answer, comments: readAnswer(JournalEntryRecord, answer).comments };
}

/** Comments in one's own journal have a path with "/me". */
const commentsPath = (
  entry: Entry,
  { id, accountCode, admin }: { id?: number; accountCode?: number; admin?: number },
) => `${!admin || entry.userId === id ? '/me' : ''}/accounts/${accountCode}${commentKey(entry.id)}`;

export const createJournalEntryComment = (entry: Entry, { text, medium }: Comment) =>
  creation({
    actions: journalActions.createComment,
    send: async ({ getState }) => {
      const { currentUser } = getState().auth.data;
      const path = commentsPath(entry, currentUser);
      const request: JournalCommentRequest = {
        commentText: text,
        ...(medium && { mediaId: medium.id }),
        ...(medium?.type === 'EXTERNAL_URL' && !text && { userId: currentUser.id }),
      };
      const saved = readAnswer(JournalComment, await authedClient.post(path, request));
      const data = await wholeOf(saved, async ({ id }) => {
        const { comments } = await fetchComments(entryPath(entry.id, getState()));
        return comments.find((comment) => comment.id === id);
      });
      return { entryId: entry.id, data };
    },
    look: async ({ isNew }, { getState }) => {
      const { id: writerId } = getState().auth.data.currentUser;
      const { answer, comments } = await fetchComments(entryPath(entry.id, getState()));
      const data = comments.find(
        (comment) =>
          comment.userId === writerId &&
          isNew(readGmt(comment.sentAt ?? ''), answer) &&
          isAsSent(comment, text, medium?.id),
      );
      return data && { entryId: entry.id, data };
    },
  });

const isAsSent = ({ commentText, media }: JournalComment, text: string, mediaId: number | undefined) =>
  isSameText(commentText, text) && (media?.id ?? undefined) === mediaId;

/** The key of a comment's draft. Without an id: of a new comment. */
export const commentKey = (entryId: number, commentId?: number) =>
  `/journals/entries/${entryId}/comments${commentId === undefined ? '' : `/${commentId}`}`;
export const commentValues = ({ commentText, media }: JournalComment): CommentValues => ({
  text: readMentions(commentText),
  media: media ? [media] : [],
});

/** Changes the newest version, which may come from another phone: what the user hasn't touched stays. */
export const editJournalEntryComment =
  (entry: Entry, commentId: number, layOver: LayOver<CommentValues>): Operation =>
  async (dispatch, getState) => {
    const readPath = entryPath(entry.id, getState());
    const path = `${commentsPath(entry, getState().auth.data.currentUser)}/${commentId}`;
    const fetchComment = async () => (await fetchComments(readPath)).comments.find(({ id }) => id === commentId);
    return dispatch(
      serverOperation({
        actions: journalActions.editComment,
        request: async (store) => {
          const before = await fetchComment();
          store.stopIfOver();
          if (!before) {
            store.dispatch(journalActions.deleteComment.fulfilled({ entryId: entry.id, commentId }));
            throw deletedMeanwhile(path, store);
          }
          const changes = await layOver(commentValues(before));
          if (!changes) return { entryId: entry.id, data: before };
          const { text, media } = { ...commentValues(before), ...changes };
          // Null removes the medium. Without one before, the field is left out.
          const mediaId = media[0]?.id ?? (before.media ? null : undefined);
          const data = await orArrived(
            async () => {
              const answer = await authedClient.put(path, { commentText: text, mediaId });
              return wholeOf(readAnswer(JournalComment, answer), fetchComment);
            },
            async () => {
              const now = await fetchComment();
              return now && isAsSent(now, text, media[0]?.id) ? now : undefined;
            },
          );
          return { entryId: entry.id, data };
        },
      }),
    );
  };

export const deleteJournalEntryComment =
  (entry: Entry, commentId: number): Operation =>
  async (dispatch, getState) => {
    const readPath = entryPath(entry.id, getState());
    const path = `${commentsPath(entry, getState().auth.data.currentUser)}/${commentId}`;
    return dispatch(
      deletion({
        actions: journalActions.deleteComment,
        paths: [path],
        remove: () => authedClient.patch(`${path}/delete`),
        look: async () => (await fetchComments(readPath)).comments.find(({ id }) => id === commentId),
        result: { entryId: entry.id, commentId },
      }),
    );
  };
