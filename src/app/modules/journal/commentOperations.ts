import { authedClient, recordOf } from '@/platform/http';
import type { Comment } from '@/shared/comments/useCommentDraft';
import { orArrived } from '@/store/orArrived';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';

import { journalActions } from './actions';
import { entryPath } from './journalQuestion';
import type { JournalComment, JournalCommentRequest, JournalEntryRecord } from './types';

type Entry = Pick<JournalEntryRecord, 'id' | 'userId' | 'comments'>;
type Write = AppThunk<Promise<Outcome<unknown>>>;

const fetchComments = async (path: string) =>
  recordOf(await authedClient.get<JournalEntryRecord>(path), 'comments').comments;

/** Whoever comments in his own journal has a way of his own. */
const commentsPath = (
  entry: Entry,
  { id, accountCode, admin }: { id?: number; accountCode?: number; admin?: number },
) => `${!admin || entry.userId === id ? '/me' : ''}/accounts/${accountCode}/journals/entries/${entry.id}/comments`;

export const createJournalEntryComment =
  (entry: Entry, { text, medium }: Comment): Write =>
  async (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const readPath = entryPath(entry.id, getState());
    const known = new Set(entry.comments.map(({ id }) => id));
    const request: JournalCommentRequest = { commentText: text, ...(medium && { mediaId: medium.id }) };
    return dispatch(
      serverOperation({
        actions: journalActions.createComment,
        request: async () => ({
          entryId: entry.id,
          data: await orArrived(
            async () =>
              recordOf(await authedClient.post<JournalComment>(commentsPath(entry, currentUser), request), 'id'),
            async () =>
              (await fetchComments(readPath)).find(
                (comment) =>
                  !known.has(comment.id) && comment.userId === currentUser.id && isAsSent(comment, text, medium?.id),
              ),
          ),
        }),
      }),
    );
  };

const isAsSent = ({ commentText, media }: JournalComment, text: string, mediaId: number | undefined) =>
  commentText === text && (media?.id ?? undefined) === mediaId;

export const editJournalEntryComment =
  (entry: Entry, before: JournalComment, { text, medium }: Comment): Write =>
  async (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const readPath = entryPath(entry.id, getState());
    const path = `${commentsPath(entry, currentUser)}/${before.id}`;
    // Null takes a medium off; without one before or now there is nothing to say.
    const mediaId = medium?.id ?? (before.media ? null : undefined);
    return dispatch(
      serverOperation({
        actions: journalActions.editComment,
        request: async () => ({
          entryId: entry.id,
          data: await orArrived(
            async () => recordOf(await authedClient.put<JournalComment>(path, { commentText: text, mediaId }), 'id'),
            async () =>
              (await fetchComments(readPath)).find(
                (comment) => comment.id === before.id && isAsSent(comment, text, medium?.id),
              ),
          ),
        }),
      }),
    );
  };

export const deleteJournalEntryComment =
  (entry: Entry, commentId: number): Write =>
  async (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const readPath = entryPath(entry.id, getState());
    const path = `${commentsPath(entry, currentUser)}/${commentId}/delete`;
    return dispatch(
      serverOperation({
        actions: journalActions.deleteComment,
        request: () =>
          orArrived(
            async () => {
              await authedClient.patch(path);
              return { entryId: entry.id, commentId };
            },
            async () =>
              (await fetchComments(readPath)).some(({ id }) => id === commentId)
                ? undefined
                : { entryId: entry.id, commentId },
          ),
      }),
    );
  };
