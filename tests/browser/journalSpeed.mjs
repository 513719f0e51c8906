import assert from 'node:assert/strict';

import { journey, swipe } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { FRAME, slowDown, timeKeys, timeToShow, worstBlank } from './speed.mjs';

const name = { userId: 12, userName: 'Ann Lee', userFirstName: 'Ann', userLastName: 'Lee', userGradientColors: [] };
const pictures = ['lake', 'track', 'squat', 'barbell'];

const entry = (id) => ({
  ...name,
  id,
  userPic: '',
  title: `Entry ${id}`,
  body: 'Five sets, all clean. The belt helped on the last one. '.repeat(1 + (id % 3)),
  private: false,
  createdAt: 'March 14th, 2026',
  comments: [],
  media:
    id % 2 ? [] : [{ id, type: 'IMAGE', mediaUrl: `/files/media/${pictures[id % 4]}.jpg`, mediaKey: '', title: '' }],
  createdByUserId: 12,
  createdByUserName: 'Ann Lee',
  createdByUserFirstName: 'Ann',
  createdByUserLastName: 'Lee',
  createdByUserPic: '/pic/default.png',
});

journey('Speed of the journal', async ({ page, service }) => {
  const entries = (count) => ({
    path: '/me/accounts/500/journals/entries',
    status: 200,
    body: Array.from({ length: count }, (_, index) => entry(index + 1)),
  });
  service.addRule({ ...entries(50), delayMs: 500 });
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  // The other pages' code arrives meanwhile.
  await page.waitForTimeout(4000);
  await page.getByLabel('Open menu').first().tap();
  const client = await slowDown(page, 4);
  const open = () => page.getByRole('button', { name: 'Journal', exact: true }).tap();
  const first = await timeToShow(page, '/journals/entries', 'Entry 1', open);
  console.log(`first entries: ${first} ms after the answer`);

  await page.getByLabel('Add an entry').tap();
  const body = page.getByPlaceholder('Type Your Journal Entry Here');
  await body.tap();
  const inEntry = await timeKeys(page, client, 'Slept well, moved fast');
  console.log(`a key in an entry: ${inEntry.middle.toFixed(1)} ms, 95 % below ${inEntry.worst.toFixed(1)} ms`);
  await page.getByLabel('Close').last().tap();
  await page.getByLabel('Add a comment to Entry 1', { exact: true }).tap();
  await page.getByRole('textbox', { name: 'Add a comment' }).tap();
  const inComment = await timeKeys(page, client, 'Slept well, moved fast');
  console.log(`a key in a comment: ${inComment.middle.toFixed(1)} ms, 95 % below ${inComment.worst.toFixed(1)} ms`);

  await slowDown(page, 1);
  await page.goBack();
  service.addRule(entries(1000));
  await page.getByLabel('Filter entries').tap();
  await page.getByRole('switch', { name: 'Media only' }).tap();
  await page.getByText('Apply Filters').tap();
  await page.waitForTimeout(1500);
  // Past the title.
  await swipe(page, { x: 195, y: 650 }, { x: 195, y: 150 });
  const blank = await worstBlank(page, '[data-testid=journalEntry]');
  console.log(`blank while 1,000 entries scroll by: ${blank} points at most`);

  assert.ok(first <= 150, 'Entries show within 150 ms of the answer');
  assert.ok(Math.max(inEntry.middle, inComment.middle) <= 3 * FRAME, 'A key press may take three frames');
  assert.ok(blank < 100, 'No entry is missing while they scroll by');
});
