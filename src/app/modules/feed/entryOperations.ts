import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import type { Comment } from '@/shared/comments/useCommentDraft';
import { readGmt } from '@/shared/time/dates';
import { type Creation, creation } from '@/store/creation';
import { deletedMeanwhile } from '@/store/deletedMeanwhile';
import { deletion } from '@/store/deletion';
import { orNone, withPage } from '@/store/loadFrom';
import { findAmongNew, isSameText, orArrived, wholeOf } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { isRefused, readFailure, UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, type Operation, type StoreAccess, serverOperation } from '@/store/serverOperation';

import { entryActions, type Parent } from './actions';
import { entryAt, entryKey } from './entryForm';
import { allPinnedQuestion, allPostsQuestion, postsPath } from './feedQuestions';
import { fetchFeedPost, postPath } from './operations';
import {
  type Address,
  type FeedCommentRequest,
  FeedEntry,
  type FeedGifRequest,
  FeedPost,
  FeedPostComment,
  type FeedPostRequest,
  FistBumps,
} from './types';

const schemas = { post: FeedPost, comment: FeedPostComment, reply: FeedEntry };
const kindOf = ({ commentId, replyId }: Address) =>
  replyId !== undefined ? 'reply' : commentId !== undefined ? 'comment' : 'post';
const actionsOf = (address: Address) => entryActions[kindOf(address)];

const idOf = ({ postId, commentId, replyId }: Address) => replyId ?? commentId ?? postId;

const pathOf = (address: Address, { auth }: RootState) =>
  `/accounts/${auth.data.currentUser.accountCode}${entryKey(address)}`;

/** The entry as the service has it now, if it does. */
async function fetchEntry(address: Address, state: RootState): Promise<FeedEntry | undefined> {
  const ask = async () => readAnswer(FeedPost, await authedClient.get(postPath(address.postId, state)));
  const post = await orNone<FeedPost | null>(ask, null);
  return post ? entryAt(post, address) : undefined;
}

/** Loads the post, which may have been deleted: then it leaves the lists, and its own page says so. */
const lookForPost =
  ({ postId }: Address): AppThunk<Promise<unknown>> =>
  async (dispatch, getState) => {
    const path = postPath(postId, getState());
    const isOpen = getState().feed.data.singleScreenFeedPost.question === path;
    return isOpen ? dispatch(fetchFeedPost(path)) : fetchEntry({ postId }, getState());
  };

/** For a refused request: what it was about may have been deleted or locked since it was loaded. */
const lookAndThrow =
  (address: Address, { dispatch }: StoreAccess) =>
  async (error: unknown): Promise<never> => {
    if (isRefused(readFailure(error))) await dispatch(lookForPost(address));
    throw error;
  };

// ---- writing

const isAsSent = (entry: FeedEntry, { postText, mediaId }: FeedCommentRequest) =>
  isSameText(entry.postText, postText) && entry.media?.id === mediaId;

const isPostAsSent = (post: FeedPost, request: FeedPostRequest) =>
  isAsSent(post, request) &&
  (post.pinnedUntil ?? undefined) === request.pinUntil &&
  post.replyAllowed === !request.disableReplies &&
  post.groupAccess.join() === (request.groupIds ?? []).join();

/** A list's entries as the service has them now. Only posts come in pages. */
async function fetchBelow(parent: Parent, isPinned: boolean, page: number, state: RootState) {
  if (parent) {
    const answer = await authedClient.get(postPath(parent.postId, state));
    const above = entryAt(readAnswer(FeedPost, answer), parent) as FeedPostComment | undefined;
    return { answer, entries: above?.replies ?? [] };
  }
  const question = isPinned ? allPinnedQuestion(state) : allPostsQuestion(state);
  const answer = await authedClient.get(withPage(question, page));
  return { answer, entries: readAnswer(list(FeedPost), answer) };
}

const kindBelow = (parent: Parent) => (!parent ? 'post' : parent.commentId === undefined ? 'comment' : 'reply');

/** What the reducers need to show a new entry in its place. */
function created(parent: Parent, entry: FeedEntry, state: RootState) {
  const { feed, pinnedFeed } = state.feed.data;
  const isListed = (entry as FeedPost).pinned
    ? pinnedFeed.question === allPinnedQuestion(state)
    : feed.question === allPostsQuestion(state);
  return { parent, entry, isListed: !parent && isListed };
}

const write = (
  parent: Parent,
  request: FeedPostRequest,
  bodyFor: (userId: number) => FeedPostRequest | FeedGifRequest = () => request,
): Creation =>
  creation({
    actions: entryActions[kindBelow(parent)].create,
    fallback: UNKNOWN_ERROR,
    send: async (store) => {
      const state = store.getState();
      const path = parent ? `${pathOf(parent, state)}/${parent.commentId ? 'replies' : 'comments'}` : postsPath(state);
      const body = bodyFor(state.auth.data.currentUser.id ?? 0);
      const sent = authedClient.post(path, body);
      const answer = await (parent ? sent.catch(lookAndThrow(parent, store)) : sent);
      const kind = kindBelow(parent);
      const saved: FeedEntry = readAnswer(schemas[kind], answer);
      const entry = await wholeOf(saved, ({ id }) =>
        fetchEntry({ ...parent, [`${kind}Id`]: id } as Address, store.getState()),
      );
      return created(parent, entry, store.getState());
    },
    look: async ({ isNew }, { getState }) => {
      const { id: userId } = getState().auth.data.currentUser;
      const ask = async (page: number) => {
        if (parent && page > 1) return [];
        const { answer, entries } = await fetchBelow(parent, Boolean(request.pinUntil), page, getState());
        return entries.map((entry) => ({ entry, page, isNew: isNew(readGmt(entry.createdAt), answer) }));
      };
      const found = await findAmongNew(
        ask,
        (row) => row.isNew,
        ({ entry }) => entry.userId === userId && isAsSent(entry, request),
      );
      if (!found) return undefined;
      const result = created(parent, found.entry, getState());
      // Further down it comes with its page.
      return { ...result, isListed: result.isListed && found.page === 1 };
    },
  });

export const createFeedPost = (request: FeedPostRequest) => write(null, request);

/** Answers a post, or a comment on it. A GIF that comes alone has a form of its own. */
export function createFeedComment(parent: NonNullable<Parent>, { text, medium }: Comment) {
  const request = { postText: text, ...(medium && { mediaId: medium.id }) };
  if (text || medium?.type !== 'EXTERNAL_URL') return write(parent, request);
  return write(parent, request, (userId) => ({ mediaId: medium.id, messageBody: '', userId }));
}

/**
 * Sends the whole entry, as the service may remove what a request lacks. So the changes are laid over the newest
 * version, which may come from another phone.
 */
export const editFeedEntry =
  (address: Address, change: (held: FeedEntry) => FeedPostRequest | Promise<FeedPostRequest | undefined>): Operation =>
  async (dispatch, getState) => {
    const path = pathOf(address, getState());
    return dispatch(
      serverOperation({
        actions: actionsOf(address).edit,
        fallback: UNKNOWN_ERROR,
        request: async (store) => {
          const held = await fetchEntry(address, store.getState());
          if (!held) {
            store.dispatch(actionsOf(address).remove.fulfilled(address));
            throw deletedMeanwhile(path, store);
          }
          const request = await change(held);
          if (!request) return { address, entry: held };
          const isSaved = (entry: FeedEntry) =>
            address.commentId === undefined ? isPostAsSent(entry as FeedPost, request) : isAsSent(entry, request);
          const entry = await orArrived(
            async () => {
              const saved: FeedEntry = readAnswer(schemas[kindOf(address)], await authedClient.put(path, request));
              return wholeOf(saved, () => fetchEntry(address, store.getState()));
            },
            async () => {
              const now = await fetchEntry(address, store.getState());
              return now && isSaved(now) ? now : undefined;
            },
          );
          return { address, entry };
        },
      }),
    );
  };

// ---- removing and bumping

export const deleteFeedEntry =
  (address: Address): Operation =>
  async (dispatch, getState) => {
    const path = `${postsPath(getState())}/delete`;
    return dispatch(
      deletion({
        actions: actionsOf(address).remove,
        fallback: UNKNOWN_ERROR,
        paths: [pathOf(address, getState())],
        remove: () => authedClient.patch(path, { postIds: [idOf(address)] }),
        look: () => fetchEntry(address, getState()),
        result: address,
      }),
    );
  };

export const fistBumpFeedEntry =
  (address: Address, active: boolean): Operation =>
  async (dispatch, getState) => {
    const path = `${postsPath(getState())}/fist-bump`;
    return dispatch(
      serverOperation({
        actions: actionsOf(address).fistBump,
        fallback: UNKNOWN_ERROR,
        request: async (store) => {
          const { fistBumps, fistBumpActive } = await orArrived(
            async () => readAnswer(FistBumps, await authedClient.post(path, { active, postId: idOf(address) })),
            async () => {
              const entry = await fetchEntry(address, store.getState());
              return entry?.fistBumpActive === active ? entry : undefined;
            },
          ).catch(lookAndThrow(address, store));
          return { address, fistBumps, fistBumpActive };
        },
      }),
    );
  };
