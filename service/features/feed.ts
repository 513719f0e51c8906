/*
 * Serves an organisation's feed: posts, the comments under them and the replies under those, all
 * entries of one shape in nested `replies` lists below `data.posts`. Requests reach a post through
 * `postsFor`, so what a user may not see cannot be answered, bumped or deleted either. Changes
 * alter the stored objects in place, and the `shown` functions then build the answer for the
 * asking user. A new entry must pass `write` before it joins a list, and notifications go out
 * after that, so a refused one is neither stored nor announced.
 */
import type {
  FeedCommentRequest,
  FeedGifRequest,
  FeedPost,
  FeedPostComment,
  FeedPostCommentReply,
  FeedPostRequest,
} from '@/modules/feed/types';
import type { BatchResult } from '@/shared/types';

import { expectBody, flag, idList, number, optional, text } from '../body';
import type { Data } from '../data';
import { gmtText, hoursBefore, unix } from '../dates';
import { notify } from '../notify';
import { membershipIn, type Person } from '../people';
import { refuse } from '../refusal';
import { route, type SignedInRequest } from '../router';
import { flatUser } from '../shownUsers';
import type { FeedEntry, Post } from './feed.demo';

/**
 * Without a membership in the organisation the comparison is with undefined, so the user counts as
 * no coach.
 */
const isCoach = (user: Person, accountCode: number) => membershipIn(accountCode, user)?.admin === 1;

/**
 * A pin lapses by itself once the clock reaches `pinnedUntil`; nothing has to clear the stored
 * date.
 */
const isPinned = ({ pinnedUntil }: Post, data: Data) => pinnedUntil !== null && pinnedUntil > data.clock();

/** The posts of an organisation that a user may see, newest first. */
function postsFor(user: Person, accountCode: number, data: Data) {
  // Groups of other organisations may be among these, but the test of `accountCode` below still
  // keeps their posts out.
  const groupIds = data.groups.filter(({ memberIds }) => memberIds.includes(user.id)).map(({ id }) => id);
  // A post without groups is meant for the whole organisation. Its writer sees it even when
  // outside its groups, and a coach sees all posts of the organisation.
  const isMeant = (post: Post) =>
    !post.groupIds.length || post.groupIds.some((id) => groupIds.includes(id)) || post.userId === user.id;
  // `filter` makes a new array, so sorting leaves `data.posts` in its own order. It also means
  // that removing a post from this result would not delete it. Posts of the same moment go by id,
  // the higher first, which keeps pages stable.
  return data.posts
    .filter((post) => post.accountCode === accountCode && (isMeant(post) || isCoach(user, accountCode)))
    .sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime() || b.id - a.id);
}

/** The list's own filters: what is searched for, and the groups of which a post is meant for one. */
function filtered(posts: Post[], query: URLSearchParams) {
  // Without a search this is the empty string, which every text includes, so nothing is filtered
  // out.
  const search = (query.get('search') ?? '').toLowerCase();
  // The parameter is repeated for each group: `groupIds[]=21&groupIds[]=22` gives [21, 22].
  const groupIds = query.getAll('groupIds[]').map(Number);
  // Once groups are asked for, posts without groups drop out too, although they are meant for
  // everybody.
  return posts.filter(
    (post) =>
      post.text.toLowerCase().includes(search) &&
      (!groupIds.length || post.groupIds.some((id) => groupIds.includes(id))),
  );
}

// ---- what a user gets

const shownReply = (entry: FeedEntry, { accountCode }: Post, user: Person, data: Data): FeedPostCommentReply => ({
  ...flatUser(data, entry.userId, accountCode),
  id: entry.id,
  createdAt: gmtText(entry.createdAt),
  postText: entry.text,
  media: entry.medium,
  fistBumps: entry.fistBumpsOf.length,
  fistBumpActive: entry.fistBumpsOf.includes(user.id),
  editAllowed: entry.userId === user.id,
  deleteAllowed: entry.userId === user.id || isCoach(user, accountCode),
});

/**
 * Nesting ends here: `shownReply` gives no `replies`, so a reply is shown without a list of its
 * own.
 */
const shownComment = (entry: FeedEntry, post: Post, user: Person, data: Data): FeedPostComment => ({
  ...shownReply(entry, post, user, data),
  replies: entry.replies.map((reply) => shownReply(reply, post, user, data)),
});

/**
 * A post is passed both as the entry and as the post it belongs to, since it has the fields of any
 * entry. A lapsed pin is shown as null even though the date is still stored.
 */
const shown = (post: Post, user: Person, data: Data): FeedPost => ({
  ...shownReply(post, post, user, data),
  pinned: isPinned(post, data),
  pinnedUntil: post.pinnedUntil && isPinned(post, data) ? unix(post.pinnedUntil) : null,
  replyAllowed: !post.areRepliesDisabled,
  groupAccess: post.groupIds,
  replies: post.replies.map((comment) => shownComment(comment, post, user, data)),
});

// ---- what a user may change

type Asked = Pick<SignedInRequest, 'user' | 'data' | 'organisation' | 'service'>;

/**
 * A post that is hidden from the user gives the same 404 as one that does not exist.
 */
function findPost({ user, data, organisation }: Asked, postId: number) {
  const post = postsFor(user, organisation.accountCode, data).find(({ id }) => id === postId);
  return post ?? refuse(404, 'No such post');
}

/**
 * Looks in the given list alone, so a reply addressed under the wrong comment is not found.
 */
const findIn = (entries: FeedEntry[], entryId: number) =>
  entries.find(({ id }) => id === entryId) ?? refuse(404, 'No such comment');

/** Any post, comment or reply, with the list that holds it. */
function findEntry({ user, data, organisation }: Asked, entryId: number) {
  // A filtered copy, used for the search only; the last line swaps it for `data.posts`, because
  // the caller removes entries from the list it gets.
  const posts: FeedEntry[] = postsFor(user, organisation.accountCode, data);
  const comments = posts.flatMap(({ replies }) => replies);
  // The posts themselves, then the comments of each post, then the replies of each comment. The
  // search goes by id alone, which relies on ids being unique across all three levels.
  const lists = [posts, ...[...posts, ...comments].map(({ replies }) => replies)];
  const list = lists.find((entries) => entries.some(({ id }) => id === entryId));
  return list && { entry: findIn(list, entryId), list: list === posts ? (data.posts as FeedEntry[]) : list };
}

/**
 * No id means no medium, while an id that is not among the stored media is refused instead of
 * being ignored.
 */
const mediumOf = (mediaId: number | undefined, data: Data) =>
  mediaId === undefined ? null : (data.media.find(({ id }) => id === mediaId) ?? refuse(400, 'No such medium'));

/** Writes the text and medium of a request. Only null removes a medium: if there is none in the request, it stays. */
function write(entry: FeedEntry, { postText = '', mediaId, media }: Partial<FeedCommentRequest>, asked: Asked) {
  // This holds for coaches as well: they may delete the entries of others but not rewrite them.
  if (entry.userId !== asked.user.id) refuse(403, 'Only its writer may change a post');
  // With `mediaId` 7 the medium becomes number 7; with neither field the old one stays; with
  // `media: null` and no id, `mediumOf` gets undefined and returns null.
  const medium = mediaId === undefined && media !== null ? entry.medium : mediumOf(mediaId, asked.data);
  // Tests the medium that results, not the one in the request, so the text may be emptied while an
  // old picture stays.
  if (!postText && !medium) refuse(400, 'A post needs a text or a picture');
  // Assigned last, after all checks, so a refused edit leaves the entry untouched. The entry is
  // changed in place: for an edit it is the stored object itself, and nothing has to be put back.
  return Object.assign(entry, { text: postText, medium });
}

/**
 * Posts, comments and replies draw their ids from the one counter, which lets `findEntry` search
 * by id alone. A number is used up even if `write` then refuses the entry.
 */
function newEntry({ user, data }: Asked): FeedEntry {
  return {
    id: ++data.lastId,
    userId: user.id,
    createdAt: data.clock(),
    text: '',
    medium: null,
    fistBumpsOf: [],
    replies: [],
  };
}

/**
 * `media` carries no medium, only the wish to remove one, so any value but null or undefined fails
 * the check.
 */
const none = (value: unknown): value is null | undefined => value === null || value === undefined;
const written = { mediaId: optional(number), media: none };

/**
 * Serves both new and edited posts, so it must not rely on the post being in `data.posts` yet.
 */
function writePost(post: Post, body: unknown, asked: Asked) {
  const request = expectBody<FeedPostRequest>(body, {
    ...written,
    postText: text,
    pinUntil: optional(number),
    disableReplies: optional((value): value is true => value === true),
    groupIds: optional(idList),
  });
  // Comes before the other fields are set: if it refuses, pin, replies and groups keep their old
  // values too.
  write(post, request, asked);
  // These two have no value that removes them: they are left out.
  post.pinnedUntil = request.pinUntil ? new Date(request.pinUntil * 1000) : null;
  post.areRepliesDisabled = request.disableReplies ?? false;
  // Groups left out stay as they were, unlike the two fields above. An empty list is a value, and
  // opens the post to the whole organisation.
  post.groupIds = request.groupIds ?? post.groupIds;
  return shown(post, asked.user, asked.data);
}

/** A GIF has a form of its own. */
const expectComment = (body: unknown): Partial<FeedCommentRequest> =>
  typeof body === 'object' && body !== null && 'messageBody' in body
    ? { mediaId: expectBody<FeedGifRequest>(body, { mediaId: number, messageBody: isNoText, userId: number }).mediaId }
    : expectBody<FeedCommentRequest>(body, { ...written, postText: text });
/**
 * The GIF form must carry an empty `messageBody`. Its text is thus dropped, and `write` falls back
 * to the empty string, also when a GIF replaces an earlier comment.
 */
const isNoText = (value: unknown): value is '' => value === '';

/**
 * Takes a comment when `list` is the post's own, and a reply when it is a comment's. Either way
 * `post` is the post at the top, whose setting decides and whose writer is told.
 */
function addTo(list: FeedEntry[], post: Post, body: unknown, asked: Asked) {
  if (post.areRepliesDisabled) refuse(403, 'Replies are disabled for this post');
  // Written before it is added, so an entry that is refused never appears in the list.
  const entry = write(newEntry(asked), expectComment(body), asked);
  // Put at the front, so comments and replies are stored and shown newest first without sorting.
  list.unshift(entry);
  tell(post, entry, asked);
  return entry;
}

/** The post's writer of an answer, and whom its text mentions. */
function tell(post: Post, entry: FeedEntry, asked: Asked) {
  const { first, last } = asked.user;
  const told = {
    accountCode: post.accountCode,
    postText: entry.text,
    actionButtonText: 'View Post',
    link: `feed/${post.id}`,
  };
  // A mention in the text begins with `[u=12|`, where 12 is the user's id. The set keeps somebody
  // mentioned twice from being told twice.
  const mentioned = new Set([...entry.text.matchAll(/\[u=(\d+)\|/g)].map(([, id]) => Number(id)));
  for (const id of mentioned) notify(id, 'mention', { ...told, title: `${first} ${last} mentioned you` }, asked);
  // A new post comes in as its own entry and is no answer to anybody. A writer who is mentioned in
  // the answer already has that notice and gets no second one.
  if (entry === post || mentioned.has(post.userId)) return;
  notify(post.userId, 'postComment', { ...told, title: `${first} ${last} commented on your post` }, asked);
}

const posts = '/accounts/:acc/feed/posts';
/**
 * Without `as const` TypeScript would widen the joined path to a plain string and lose the
 * parameter names in it.
 */
const comments = `${posts}/:postId/comments` as const;
const replies = `${comments}/:commentId/replies` as const;

export const feed = [
  route('GET', posts, ({ params, query, user, data }) => {
    // Pinned posts come only when asked for, and then whether they are records or not. Otherwise
    // they are left out, and `prPosts` chooses between records and ordinary posts.
    const isAsked = (post: Post) =>
      query.get('pinnedPosts') === 'true'
        ? isPinned(post, data)
        : !isPinned(post, data) && post.isRecord === (query.get('prPosts') === 'true');
    const found = filtered(postsFor(user, params.acc, data), query).filter(isAsked);
    const size = Number(query.get('pageSize') ?? 20);
    // Pages count from 1: page 3 of size 20 starts at 40 and ends before 60. A page past the end
    // is empty.
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return found.slice(start, start + size).map((post) => shown(post, user, data));
  }),

  /** Of the last day. */
  route('GET', `${posts}/count`, ({ params, query, user, data }) => {
    const isRecord = query.get('prPosts') === 'true';
    // Counts pinned posts too, which the list without `pinnedPosts` leaves out.
    const found = filtered(postsFor(user, params.acc, data), query);
    const yesterday = hoursBefore(data.clock(), 24);
    return { count: found.filter((post) => post.isRecord === isRecord && post.createdAt > yesterday).length };
  }),

  route('GET', `${posts}/:postId`, ({ params, ...asked }) =>
    shown(findPost(asked, params.postId), asked.user, asked.data),
  ),

  route('POST', posts, ({ body, ...asked }) => {
    const post: Post = {
      ...newEntry(asked),
      accountCode: asked.organisation.accountCode,
      isRecord: false,
      pinnedUntil: null,
      groupIds: [],
      areRepliesDisabled: false,
    };
    // The post joins `data.posts` only after this has passed.
    const answer = writePost(post, body, asked);
    asked.data.posts.push(post);
    tell(post, post, asked);
    return answer;
  }),
  route('PUT', `${posts}/:postId`, ({ params, body, ...asked }) =>
    writePost(findPost(asked, params.postId), body, asked),
  ),

  route('POST', comments, ({ params, body, ...asked }) => {
    const post = findPost(asked, params.postId);
    return shownComment(addTo(post.replies, post, body, asked), post, asked.user, asked.data);
  }),
  route('PUT', `${comments}/:commentId`, ({ params, body, ...asked }) => {
    const post = findPost(asked, params.postId);
    const comment = write(findIn(post.replies, params.commentId), expectComment(body), asked);
    return shownComment(comment, post, asked.user, asked.data);
  }),

  route('POST', replies, ({ params, body, ...asked }) => {
    const post = findPost(asked, params.postId);
    const comment = findIn(post.replies, params.commentId);
    return shownReply(addTo(comment.replies, post, body, asked), post, asked.user, asked.data);
  }),
  route('PUT', `${replies}/:replyId`, ({ params, body, ...asked }) => {
    const post = findPost(asked, params.postId);
    const comment = findIn(post.replies, params.commentId);
    const reply = write(findIn(comment.replies, params.replyId), expectComment(body), asked);
    return shownReply(reply, post, asked.user, asked.data);
  }),

  route('PATCH', `${posts}/delete`, ({ body, ...asked }): BatchResult => {
    const { postIds } = expectBody<{ postIds: number[] }>(body, { postIds: idList });
    const result: BatchResult = { successful: [], errors: [] };
    // Each id stands alone: a failure is noted and the rest go on. The search runs afresh every
    // time, so an id given twice succeeds once and then fails, as does a comment whose post was
    // deleted just before it.
    for (const id of postIds) {
      // Despite the name `postIds`, ids of comments and replies work as well. The empty object
      // lets a missing entry be destructured.
      const { entry, list } = findEntry(asked, id) ?? {};
      if (!entry || !list) result.errors.push({ message: 'No such post' });
      else if (entry.userId !== asked.user.id && !isCoach(asked.user, asked.organisation.accountCode))
        result.errors.push({ message: 'This post is not yours' });
      else {
        // Everything nested under the entry goes with it.
        list.splice(list.indexOf(entry), 1);
        result.successful.push(id);
      }
    }
    return result;
  }),

  route('POST', `${posts}/fist-bump`, ({ body, ...asked }) => {
    const { active, postId } = expectBody<{ active: boolean; postId: number }>(body, { active: flag, postId: number });
    const { entry } = findEntry(asked, postId) ?? refuse(404, 'No such post');
    // Taking the user out first makes repeats harmless: with [12, 13] and user 12, `active` gives
    // [13, 12], still two bumps, and its opposite gives [13].
    const others = entry.fistBumpsOf.filter((id) => id !== asked.user.id);
    entry.fistBumpsOf = active ? [...others, asked.user.id] : others;
    return { fistBumpActive: active, fistBumps: entry.fistBumpsOf.length };
  }),
];
