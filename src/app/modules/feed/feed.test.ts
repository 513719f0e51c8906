import { sendDraft } from '@/shared/drafts/sendDraft';
import { alerts, showAlert } from '@/shared/feedback/alerts';
import type { MediaItem } from '@/shared/types';
import { type Creation, create } from '@/store/creation';
import { shown } from '@/store/loaded';

import { askAs } from '../../../../service/askAs';
import { startApp, until } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { setGlobalSearchTerm, setIsFeedShowing, setSelectedFilterGroups } from './actions';
import {
  createFeedComment,
  createFeedPost,
  deleteFeedEntry,
  editFeedEntry,
  fistBumpFeedEntry,
} from './entryOperations';
import { listQuestion } from './feedQuestions';
import { fetchFeed, fetchFeedPost, postPath } from './operations';
import type { FeedPost } from './types';

const POSTS = '/accounts/500/feed/posts';

async function startFeed(email = 'ann.lee@example.test') {
  const app = await startApp(email);
  const { store, service } = app;
  const data = () => store.getState().feed.data;
  const posts = () => shown(data().feed, listQuestion(store.getState())) ?? [];
  const held = (id: number) =>
    [data().singleScreenFeedPost.data, ...(data().pinnedFeed.data ?? []), ...posts()].filter((post) => post?.id === id);
  const load = (page?: number) => store.dispatch(fetchFeed(listQuestion(store.getState()), page));
  await load();
  service.clearRequests();
  const asked = () => service.requests().map(({ path, query }) => `${path.replace(POSTS, '')}?${query}`);
  return { ...app, load, data, posts, held, asked, ids: () => posts().map(({ id }) => id) };
}

test('the list asks for what switch, search and groups say, and shows nothing else under them', async () => {
  const { store, service, asked, ids, posts, load } = await startFeed();
  store.dispatch(setSelectedFilterGroups([22, 23]));
  store.dispatch(setGlobalSearchTerm('own & towel'));
  await load();
  const options = '&search=own%20%26%20towel&groupIds[]=22&groupIds[]=23';
  expect(asked().sort()).toEqual([
    `/count?prPosts=true${options}`,
    `?page=1&pageSize=20${options}&pinnedPosts=true`,
    `?page=1&pageSize=20${options}&prPosts=false`,
  ]);

  // One or two letters are no search: the list keeps what it shows.
  const question = listQuestion(store.getState());
  store.dispatch(setGlobalSearchTerm('ab'));
  expect(listQuestion(store.getState())).toBe(question);
  store.dispatch(setSelectedFilterGroups([]));
  store.dispatch(setGlobalSearchTerm(''));
  await load();
  const first = ids();
  service.addRule({ path: POSTS, delayMs: 2000 });
  const late = load(2);
  store.dispatch(setIsFeedShowing(false));
  expect(ids()).toEqual([]);
  service.clearRequests();
  await load();
  expect(asked().filter((one) => !one.includes('page=2'))).toEqual(['?page=1&pageSize=20&prPosts=true']);
  await jest.advanceTimersByTimeAsync(3000);
  await until(late);
  expect(posts().every(({ postText }) => postText.includes('record!'))).toBe(true);
  store.dispatch(setIsFeedShowing(true));
  await load();
  await load(2);
  expect([first.length, ids().length > 22, new Set(ids()).size]).toEqual([20, true, ids().length]);
});

test('the next page lacks nothing, however many posts others have deleted or written meanwhile', async () => {
  const { service, ids, load } = await startFeed();
  const cole = await askAs(service, 'cole.hart');
  const ann = await askAs(service, 'ann.lee');
  const all = await ann<FeedPost[]>('GET', `${POSTS.slice(1)}?page=1&pageSize=100&prPosts=false`);
  await cole('PATCH', `${POSTS.slice(1)}/delete`, { postIds: ids().slice(3, 8) });
  await cole('POST', POSTS.slice(1), { postText: 'New' });
  await jest.advanceTimersByTimeAsync(60_000);
  await load(2);
  expect(ids()).toEqual(all.body.filter(({ pinned }) => !pinned).map(({ id }) => id));
});

test('a post that was deleted elsewhere leaves the list at the first press on it', async () => {
  const { store, service, ids } = await startFeed();
  const cole = await askAs(service, 'cole.hart');
  await cole('PATCH', `${POSTS.slice(1)}/delete`, { postIds: [1, 6] });
  expect(await store.dispatch(deleteFeedEntry({ postId: 1 }))).toMatchObject({ status: 'done' });
  expect(await store.dispatch(fistBumpFeedEntry({ postId: 6 }, true))).toMatchObject({ status: 'failed' });
  expect(ids().filter((id) => [1, 6].includes(id))).toEqual([]);
  // Somebody else's, which is still there.
  expect(await store.dispatch(deleteFeedEntry({ postId: 5 }))).toMatchObject({ status: 'failed' });
  expect(ids()).toContain(5);
});

test('an entry changes wherever its post stands, and nowhere else', async () => {
  const { store, service, held, data } = await startFeed('cole.hart@example.test');
  const ann = await askAs(service, 'ann.lee');
  for (const id of [1, 3]) {
    const path = postPath(id, store.getState());
    await ann('POST', `${POSTS.slice(1)}/${id}/comments`, { postText: 'Since then' });
    await store.dispatch(fetchFeedPost(path));
    const copies = () => held(id) as FeedPost[];
    const inBoth = (change: (post: FeedPost) => unknown) => {
      const [open, listed] = copies().map(change);
      expect(open).toEqual(listed);
      return open;
    };
    expect(inBoth(({ replies }) => replies[0]?.postText)).toBe('Since then');
    const comment = copies()[0]?.replies.at(-1)?.id ?? 0;
    await store.dispatch(create(createFeedComment({ postId: id, commentId: comment }, { text: 'Yes' })));
    await store.dispatch(fistBumpFeedEntry({ postId: id }, true));
    expect(inBoth((post) => post)).toMatchObject({ fistBumpActive: true });
    const reply = copies()[0]?.replies.at(-1)?.replies[0];
    expect(reply).toMatchObject({ postText: 'Yes' });
    const address = { postId: id, commentId: comment, replyId: reply?.id };
    await store.dispatch(editFeedEntry(address, () => ({ postText: 'No' })));
    expect(inBoth((post) => post.replies.at(-1)?.replies[0]?.postText)).toBe('No');
    await store.dispatch(deleteFeedEntry({ postId: id, commentId: comment }));
    expect(inBoth((post) => post.replies.some((one) => one.id === comment))).toBe(false);
  }

  // A pin moves a post, for as long as it lasts.
  const pinUntil = Math.floor(Date.now() / 1000) + 3600;
  const pinned = () => data().pinnedFeed.data?.map(({ id }) => id);
  await store.dispatch(editFeedEntry({ postId: 3 }, () => ({ postText: 'Open again' })));
  expect([pinned(), data().feed.data?.[0]?.id]).toEqual([[], 3]);
  // The answer may hold only the post's own columns.
  const body = { id: 3, userId: 7, postText: 'Closed' };
  service.addRule({ method: 'PUT', path: `${POSTS}/3`, status: 200, body, done: true });
  await store.dispatch(editFeedEntry({ postId: 3 }, () => ({ postText: 'Closed', pinUntil })));
  const now = { postText: 'Closed', pinned: true, userName: 'Cole Hart' };
  expect([pinned(), held(3)[1]]).toEqual([[3], expect.objectContaining(now)]);
});

test('a GIF that comes alone is sent in a form of its own, with a text like any medium', async () => {
  const { store, service } = await startFeed();
  const medium = { id: 918, type: 'EXTERNAL_URL' } as MediaItem;
  for (const text of ['', 'Ha!']) await store.dispatch(create(createFeedComment({ postId: 1 }, { text, medium })));
  expect(service.requests().map(({ body }) => JSON.parse(body))).toEqual([
    { mediaId: 918, messageBody: '', userId: 12 },
    { postText: 'Ha!', mediaId: 918 },
  ]);
});

test('an answer that set out before a change does not undo it', async () => {
  const { store, service, ids, load } = await startFeed();
  // The lists of before, long on their way.
  service.addRule({ path: POSTS, method: 'GET', times: 2, delayMs: 1000, status: 200, body: [] });
  const late = load();
  await store.dispatch(create(createFeedPost({ postText: 'New' })));
  const [written] = ids();
  await jest.advanceTimersByTimeAsync(2000);
  await until(late);
  expect(ids()[0]).toBe(written);
});

test('a post that was lost is not taken for an older one of the same text', async () => {
  const { store, service } = await startFeed();
  const post = () => until(store.dispatch(create(createFeedPost({ postText: 'Practice at five.' }))));
  const ann = await askAs(service, 'ann.lee');
  await ann('POST', POSTS.slice(1), { postText: 'Practice at five.' });
  await jest.advanceTimersByTimeAsync(5000);
  service.addRule({ path: POSTS, method: 'POST', drop: true });
  expect((await post()).status).toBe('failed');
  service.addRule({ path: POSTS, method: 'POST', lose: true });
  expect((await post()).status).toBe('done');
});

test('a post that may have arrived is found behind all that has come since, and stays there', async () => {
  const { store, service, ids, load } = await startFeed();
  const at = Date.now();
  await store.dispatch(create(createFeedPost({ postText: 'Monday!' })));
  const cole = await askAs(service, 'cole.hart');
  const ann = await askAs(service, 'ann.lee');
  const look = () => until(store.dispatch(createFeedPost({ postText: 'Monday!' }).look(at)));
  for (const others of [1, 20]) {
    for (let number = 0; number < others; number += 1) await cole('POST', POSTS.slice(1), { postText: 'Towels!' });
    await load();
    expect(await look()).toMatchObject({ status: 'done' });
    await load(2);
    const all = await ann<FeedPost[]>('GET', `${POSTS.slice(1)}?page=1&pageSize=40&prPosts=false`);
    expect(ids()).toEqual(all.body.map(({ id }) => id));
  }
});

test.each([1, 2, 3])(
  'an hour on a bad network: what looks sent is there, once, and the rest has said so (%i)',
  async (seed) => {
    const { store, service, data, posts, load } = await startFeed();
    const random = randomFrom(seed);
    const trouble = [
      { status: 500 },
      { status: 400, message: 'No' },
      { drop: true },
      { lose: true },
      { delayMs: 900 },
    ] as const;
    /** By text, below what it was written. */
    const expected = new Map<string, number | undefined>();

    const write = async (text: string, draftKey: string, below: number | undefined, create: () => Creation) => {
      const before = alerts.items().length;
      const writer = store.getState().auth.data.currentUser;
      const draft = { id: text, values: { text } };
      const tell = (reason: string) => void showAlert('Error', reason);
      const sent = store.dispatch(sendDraft({ writer, draftKey, draft, sender: { create }, tell }));
      await until(sent);
      const isBack = JSON.stringify(store.getState().drafts).includes(`"${text}"`);
      if (isBack) expect(alerts.items().length).toBeGreaterThanOrEqual(Math.max(before, 1));
      else expected.set(text, below);
    };

    for (let minute = 0; minute < 60; minute++) {
      await jest.advanceTimersByTimeAsync(60_000);
      const text = `Minute ${minute}`;
      if (!random(4)) {
        const cole = await askAs(service, 'cole.hart');
        const { body } = await cole<FeedPost>('POST', POSTS.slice(1), { postText: `Cole's ${text}` });
        await cole('PATCH', `${POSTS.slice(1)}/delete`, { postIds: [random(2) ? body.id : 1000] });
      }
      if (!random(5)) await until(load());
      if (random(2)) service.addRule({ path: `${POSTS}/**`, ...random.one(trouble) });
      const post = random.one(posts());
      const comment = random.one(post?.replies);
      const own = posts().find(({ editAllowed }) => editAllowed);
      const action = random(6);
      if (action === 0) await write(text, 'new post', 0, () => createFeedPost({ postText: text }));
      else if (action === 1 && post?.replyAllowed)
        await write(text, `answer ${post.id}`, post.id, () => createFeedComment({ postId: post.id }, { text }));
      else if (action === 2 && comment && post?.replyAllowed) {
        const parent = { postId: post.id, commentId: comment.id };
        await write(text, `answer ${post.id}`, comment.id, () => createFeedComment(parent, { text }));
      } else if (action === 3 && own) {
        const outcome = store.dispatch(editFeedEntry({ postId: own.id }, () => ({ postText: text })));
        if ((await until(outcome)).status === 'done') {
          expected.delete(own.postText);
          expected.set(text, 0);
        }
      } else if (action === 4 && own && random(2)) {
        const outcome = store.dispatch(deleteFeedEntry({ postId: own.id }));
        if ((await until(outcome)).status === 'done') {
          const gone = [own, ...own.replies, ...own.replies.flatMap(({ replies }) => replies)];
          for (const { postText } of gone) expected.delete(postText);
        }
      } else if (post) {
        const active = !post.fistBumpActive;
        const outcome = await until(store.dispatch(fistBumpFeedEntry({ postId: post.id }, active)));
        service.clearRules();
        const ann = await askAs(service, 'ann.lee');
        const { body } = await ann<FeedPost>('GET', `${POSTS.slice(1)}/${post.id}`);
        if (outcome.status === 'done') expect(body.fistBumpActive).toBe(active);
      }
      service.clearRules();
    }

    const ann = await askAs(service, 'ann.lee');
    const { body } = await ann<FeedPost[]>('GET', `${POSTS.slice(1)}?pageSize=200`);
    const found = body.flatMap((post) => [
      [post.postText, 0],
      ...post.replies.flatMap((comment) => [
        [comment.postText, post.id],
        ...comment.replies.map((reply) => [reply.postText, comment.id]),
      ]),
    ]);
    const sent = found.filter(([text]) => /^Minute/.test(String(text)));
    expect(sent.sort()).toEqual([...expected].filter(([text]) => /^Minute/.test(text)).sort());
    expect(data().feed.isLoading).toBeFalsy();
  },
);

test('a post that can not be read costs its own row only, and the list goes on', async () => {
  const { service, ids, data, load } = await startFeed();
  service.addRule({ path: POSTS, status: 200, body: Array.from({ length: 20 }, (_, id) => (id ? { id } : null)) });
  await load();
  expect([ids().length, data().feed.next]).toEqual([19, 2]);
});
