import type { FeedPost } from '@/modules/feed/types';

import type { Data } from '../data';
import { gmtText, unix } from '../dates';
import { membershipIn, type Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { flatUser } from '../shownUsers';
import type { Post } from './feed.demo';

const isCoach = (user: Person, accountCode: number) => membershipIn(accountCode, user)?.admin === 1;

const isPinned = ({ pinnedUntil }: Post, data: Data) => pinnedUntil !== null && pinnedUntil > data.clock();

/** The posts of an organisation that a user may see, newest first. */
function postsFor(user: Person, accountCode: number, data: Data) {
  const groupIds = data.groups.filter(({ memberIds }) => memberIds.includes(user.id)).map(({ id }) => id);
  const isMeant = (post: Post) =>
    !post.groupIds.length || post.groupIds.some((id) => groupIds.includes(id)) || post.userId === user.id;
  return data.posts
    .filter((post) => post.accountCode === accountCode && (isMeant(post) || isCoach(user, accountCode)))
    .sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime());
}

/** The list's own filters: what is searched for, and the groups of which a post is meant for one. */
function filtered(posts: Post[], query: URLSearchParams) {
  const search = (query.get('search') ?? '').toLowerCase();
  const groupIds = query.getAll('groupIds[]').map(Number);
  return posts.filter(
    (post) =>
      post.text.toLowerCase().includes(search) &&
      (!groupIds.length || post.groupIds.some((id) => groupIds.includes(id))),
  );
}

const shown = (post: Post, user: Person, data: Data): FeedPost => ({
  ...flatUser(data, post.userId, post.accountCode),
  id: post.id,
  createdAt: gmtText(post.createdAt),
  postText: post.text,
  media: null,
  fistBumps: post.fistBumpsOf.length,
  fistBumpActive: post.fistBumpsOf.includes(user.id),
  editAllowed: post.userId === user.id,
  deleteAllowed: post.userId === user.id || isCoach(user, post.accountCode),
  pinned: isPinned(post, data),
  pinnedUntil: post.pinnedUntil && isPinned(post, data) ? unix(post.pinnedUntil) : null,
  replyAllowed: true,
  groupAccess: post.groupIds,
  replies: [],
});

export const feed = [
  route('GET', '/accounts/:acc/feed/posts', ({ params, query, user, data }) => {
    const isAsked = (post: Post) =>
      query.get('pinnedPosts') === 'true'
        ? isPinned(post, data)
        : !isPinned(post, data) && post.isRecord === (query.get('prPosts') === 'true');
    const posts = filtered(postsFor(user, params.acc, data), query).filter(isAsked);
    const size = Number(query.get('pageSize') ?? 20);
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return posts.slice(start, start + size).map((post) => shown(post, user, data));
  }),

  route('GET', '/accounts/:acc/feed/posts/count', ({ params, query, user, data }) => {
    const isRecord = query.get('prPosts') === 'true';
    const posts = filtered(postsFor(user, params.acc, data), query);
    return { count: posts.filter((post) => post.isRecord === isRecord).length };
  }),

  route('GET', '/accounts/:acc/feed/posts/:postId', ({ params, user, data }) => {
    const post = postsFor(user, params.acc, data).find(({ id }) => id === params.postId);
    return shown(post ?? refuse(404, 'No such post'), user, data);
  }),
];
