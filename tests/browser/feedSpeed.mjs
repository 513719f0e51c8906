import assert from 'node:assert/strict';

import { atRest, journey, swipe } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { FRAME, slowDown, timeKeys, timeToShow, worstBlank } from './speed.mjs';

const ann = { userId: 12, userName: 'Ann Lee', userFirstName: 'Ann', userLastName: 'Lee', userGradientColors: [] };
const media = [
  { type: 'IMAGE', mediaUrl: '/files/media/lake.jpg', mediaKey: 'lake.jpg' },
  { type: 'EXTERNAL_URL', mediaUrl: '/files/gifs/strong.gif', mediaKey: 'strong.gif' },
  { type: 'VIDEO', mediaUrl: '/files/media/squat.mp4', mediaKey: 'squat.mp4', thumbnailUrl: '/files/media/squat.jpg' },
  { type: 'IMAGE', mediaUrl: '/files/media/track.jpg', mediaKey: 'track.jpg' },
];

const post = (id) => ({
  ...ann,
  id,
  userPic: '/files/people/ann.jpg',
  postText: `Post ${id}. ${'Five sets, all clean. '.repeat(1 + (id % 4))}#legday`,
  media: id % 2 ? null : { id, title: '', thumbnailUrl: null, thumbnailKey: null, ...media[(id / 2) % 4] },
  createdAt: 'October 15, 2026 3:41:16 PM',
  fistBumps: id % 5,
  fistBumpActive: false,
  editAllowed: true,
  deleteAllowed: true,
  pinned: false,
  pinnedUntil: null,
  replyAllowed: true,
  groupAccess: [],
  replies: [],
});

journey('Speed of the feed', async ({ page, service }) => {
  const answer = (path, body, more) => service.addRule({ path, method: 'GET', status: 200, body, ...more });
  const posts = (count) => Array.from({ length: count }, (_, index) => post(index + 1));
  const people = Array.from({ length: 1000 }, (_, id) => ({ id, first: 'Anna', last: `Number ${id}`, pic: '' }));
  answer('/accounts/500/users', people);
  answer('/accounts/500/feed/posts', posts(20), { delayMs: 500 });
  answer('/accounts/500/feed/posts', [], { delayMs: 500 });
  const videos = [];
  page.on('request', (request) => /\/files\/.*\.mp4/.test(request.url()) && videos.push(request.url()));

  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  // The other pages' code arrives meanwhile.
  await page.waitForTimeout(4000);
  const client = await slowDown(page, 4);
  const open = () => page.getByRole('tab', { name: 'Feed' }).tap();
  const first = await timeToShow(page, 'pinnedPosts', 'Post 1.', open);
  console.log(`first posts: ${first} ms after the answer`);

  // A picture that arrives draws its card, too.
  await atRest(page);
  const changed = page.evaluate(async () => {
    const cards = new Set();
    const observer = new MutationObserver((changes) => {
      for (const { target } of changes) cards.add((target.parentElement ?? target).closest('[data-testid=feedPost]'));
    });
    observer.observe(document.body, { attributes: true, characterData: true, childList: true, subtree: true });
    await new Promise((done) => setTimeout(done, 3000));
    cards.delete(null);
    return cards.size;
  });
  const bump = () => page.getByText('1 Fist Bump', { exact: true }).first().tap();
  const bumping = await timeKeys(page, client, ['bump'], bump);
  const cards = await changed;
  console.log(`a fist bump: ${bumping.middle.toFixed(1)} ms, ${cards} card drawn`);

  const keys = 'Slept well @ann and moved';
  const timeForm = async (name, box) => {
    await box.tap();
    const { middle, worst } = await timeKeys(page, client, keys);
    console.log(`a key in ${name}: ${middle.toFixed(1)} ms, 95 % below ${worst.toFixed(1)} ms`);
    return worst;
  };
  await page.getByLabel('Write a post').tap();
  const inPost = await timeForm('a post', page.getByPlaceholder('Type your post here.'));
  await page.getByRole('button', { name: 'Close', exact: true }).last().tap();
  await page.getByText('Be the first to comment').first().tap();
  const inComment = await timeForm('a comment', page.getByRole('textbox', { name: 'Reply to post' }));
  await page.getByLabel('Back').last().tap();

  await slowDown(page, 1);
  answer('/accounts/500/feed/posts', posts(1000));
  answer('/accounts/500/feed/posts', []);
  await page.getByLabel('Search the feed').tap();
  await page.getByPlaceholder('Search for a feed post').fill('clean');
  await page.keyboard.press('Enter');
  await page.waitForTimeout(1500);
  // Past the title.
  await swipe(page, { x: 195, y: 650 }, { x: 195, y: 150 });
  const blank = await worstBlank(page, '[data-testid=feedPost]', { distance: 60_000 });
  console.log(`blank while 1,000 posts pass: ${blank} points at most`);

  assert.ok(first <= 200, 'Posts show within 200 ms of the answer');
  assert.equal(cards, 1, 'A fist bump draws one card');
  assert.ok(Math.max(inPost, inComment) <= 3 * FRAME, 'A key press may take three frames');
  assert.ok(blank <= 200, 'Hardly a post is missing while they pass');
  assert.deepEqual(videos, [], 'No video loads before it is played');
});
