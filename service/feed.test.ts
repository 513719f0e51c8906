import type { FeedPost, FeedPostComment } from '@/modules/feed/types';
import type { AccountGroup } from '@/shared/types';

import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest();
const ann = as('ann.lee');

test('groups are those of the organisation that messages, or leaderboards, are for', async () => {
  const groups = async (path: string) => (await ann<AccountGroup[]>('GET', path)).body.map(({ name }) => name).join();
  expect(await groups('accounts/500/groups?messaging=1')).toBe('Sprint,Throws,Rehab');
  expect(await groups('accounts/500/groups?leaderboard=1')).toBe('Sprint,Throws');
  expect(await groups('accounts/700/groups?messaging=1')).toBe('');
});

const posts = 'accounts/500/feed/posts';

test('posts come to those for whom they are meant, in pages, the pinned and the records apart', async () => {
  const ben = as('ben.roy');
  const list = async (ask: typeof ann, query: string) => (await ask<FeedPost[]>('GET', `${posts}?${query}`)).body;
  const throwers = (found: FeedPost[]) => found.some(({ id }) => id === 4);
  const first = await list(ann, 'page=1&pageSize=20');
  const all = [...first, ...(await list(ann, 'page=2&pageSize=20'))];
  expect([first.length, all.length > 22, throwers(all), throwers(await list(ben, 'pageSize=40'))]).toEqual([
    20,
    true,
    false,
    true,
  ]);
  expect(all.some(({ pinned, postText }) => pinned || postText.includes('record!'))).toBe(false);
  expect(await list(ann, 'pinnedPosts=true')).toMatchObject([{ id: 3, pinned: true }]);
  expect(await list(ann, 'prPosts=true')).toHaveLength(4);
  expect(await list(ann, 'prPosts=false&search=%23LEGDAY')).toHaveLength(2);
  expect((await ann<{ count: number }>('GET', `${posts}/count?prPosts=true`)).body.count).toBe(2);
});

test('a post is changed by its writer, and removed also by a coach', async () => {
  const cole = as('cole.hart');
  const pinUntil = Math.floor(Date.now() / 1000) + 3600;
  const request = { postText: 'Hi', mediaId: 911, pinUntil, disableReplies: true, groupIds: [21] };
  const { id, ...post } = (await cole<FeedPost>('POST', posts, request)).body;
  expect(post).toMatchObject({ media: { id: 911 }, pinned: true, replyAllowed: false, groupAccess: [21] });
  expect((await ann('POST', `${posts}/${id}/comments`, { postText: 'No' })).status).toBe(403);
  expect((await ann('PUT', `${posts}/${id}`, { postText: 'No' })).status).toBe(403);
  const edit = async (change: object) => (await cole('PUT', `${posts}/${id}`, { postText: 'Hello', ...change })).body;
  const unlocked = { pinned: false, replyAllowed: true };
  expect(await edit({})).toMatchObject({ ...unlocked, media: { id: 911 }, groupAccess: [21] });
  expect(await edit({ media: null, groupIds: [] })).toMatchObject({ ...unlocked, media: null, groupAccess: [] });
  const remove = (ask: typeof ann, ...postIds: number[]) => ask('PATCH', `${posts}/delete`, { postIds });
  expect((await remove(ann, id, 1)).body).toEqual({ successful: [1], errors: [{ message: 'This post is not yours' }] });
  expect((await remove(cole, id)).body).toMatchObject({ successful: [id] });
});

test('comments and replies have ids of their own, and fist bumps, and stand newest first', async () => {
  const comment = (await ann<FeedPostComment>('POST', `${posts}/1/comments`, { postText: 'One' })).body;
  const gif = { mediaId: 918, messageBody: '', userId: 12 };
  const reply = (await ann<FeedPostComment>('POST', `${posts}/1/comments/${comment.id}/replies`, gif)).body;
  const edited = await ann('PUT', `${posts}/1/comments/${comment.id}`, { postText: 'Two' });
  expect(edited.body).toMatchObject({ postText: 'Two', replies: [{ id: reply.id, media: { id: 918 } }] });
  const bump = () => ann('POST', `${posts}/fist-bump`, { active: true, postId: reply.id });
  await bump();
  expect((await bump()).body).toEqual({ fistBumpActive: true, fistBumps: 1 });
  const open = async () => (await ann<FeedPost>('GET', `${posts}/1`)).body.replies.map(({ id }) => id);
  expect((await open())[0]).toBe(comment.id);
  await ann('PATCH', `${posts}/delete`, { postIds: [comment.id] });
  expect(await open()).not.toContain(comment.id);
});
