import assert from 'node:assert/strict';

import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { slowDown, timeKeys, timeToShow, worstBlank } from './speed.mjs';

const list = (count, row) => ({ status: 200, body: Array.from({ length: count }, (_, index) => row(index + 1)) });

const exercise = (id) => ({ id, name: `${['Squat', 'Press', 'Row', 'Clean'][id % 4]} ${id}`, type: 'L' });
const max = (id) => ({
  id,
  value: `${700 - id} lbs`,
  rawValue: 700 - id,
  dateSet: 'Apr 01 2026',
  isCurrentMax: id === 1,
});
const result = (id) => ({
  userId: 1000 + id,
  userName: `Athlete ${id}`,
  userFirstName: 'Ann',
  userLastName: 'Lee',
  userPic: id % 3 ? '/pic/default.png' : '/files/people/ann.jpg',
  userGradientColors: ['#08b7fb', '#d65cd1'],
  rank: id,
  displayValue: `${1500 - id} lbs`,
  dateSet: 'Mar 07 2026',
});

journey('Speed of maxes and the leaderboard', async ({ page, service }) => {
  service.addRule({ path: '/accounts/500/exercises', times: 0, ...list(1000, exercise) });
  service.addRule({ path: '/accounts/500/exercises/*/leaderboard', ...list(1000, result) });
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });

  await page.getByRole('tab', { name: 'Leaderboard' }).tap();
  await page.getByRole('button', { name: 'Select an Exercise' }).tap();
  const client = await slowDown(page, 4);
  await page.getByPlaceholder('Search Exercise').tap();
  const search = await timeKeys(page, client, 'press 1');
  console.log(`a key in the search: ${search.middle.toFixed(1)} ms, the slowest ${search.worst.toFixed(1)} ms`);

  await slowDown(page, 1);
  await page.getByText('Press 1', { exact: true }).tap();
  await page.getByText('Athlete 1', { exact: true }).waitFor();
  // What stands above the rows is out of the way then.
  await page
    .getByTestId('rankRow')
    .nth(6)
    .evaluate((row) => row.scrollIntoView());
  const blank = await worstBlank(page, '[data-testid=rankRow]');
  console.log(`blank while 1,000 ranked athletes scroll by: ${blank} points at most`);

  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Maxes/Prs' }).tap();
  await page.getByText('Back Squat').tap();
  await page.getByText('Current Max: 205 lbs').waitFor();
  service.addRule({ path: '/me/accounts/500/exercises/201/maxes/history', delayMs: 500, ...list(500, max) });
  await slowDown(page, 4);
  const all = await timeToShow(page, '/maxes/history', 'Apr 01 2026', () =>
    page.getByRole('tab', { name: 'All' }).tap(),
  );
  console.log(`500 maxes with their graph: ${all} ms after the answer`);

  assert.ok(search.middle <= 100, 'A key shows its rows within 100 ms');
  assert.ok(blank < 100, 'No athlete is missing while they scroll by');
  assert.ok(all <= 150, 'The history shows within 150 ms of its answer');
});
