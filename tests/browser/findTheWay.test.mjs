import assert from 'node:assert/strict';

import { atRest, journey, swipe, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

const heading = (page, name) => page.getByRole('heading', { name, exact: true }).waitFor();
const at = (page, path) => page.waitForURL((url) => url.pathname === path);
const fromEdge = { x: 8, y: 300 };

async function choose(page, name) {
  await swipe(page, fromEdge, { x: 250, y: 300 });
  await page.getByRole('button', { name, exact: true }).tap();
}

journey('Find the way', async ({ page, picture }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await heading(page, 'Dashboard');
  await page.getByRole('tab', { name: 'Feed' }).tap();
  await at(page, '/feed');

  // The menu follows the finger from the edge.
  await swipe(page, fromEdge, { x: 250, y: 300 });
  await picture('menu');
  await page.getByRole('button', { name: 'Journal', exact: true }).tap();
  await heading(page, 'Journal');
  await at(page, '/journal');

  await page.goBack();
  await heading(page, 'Feed');
  await at(page, '/feed');
  await page.goForward();
  await heading(page, 'Journal');

  // A page that was opened elsewhere since comes back as it was left.
  await choose(page, 'Settings');
  await at(page, '/settings');
  await choose(page, 'Journal');
  await at(page, '/journal');
  await choose(page, 'Dashboard');
  await at(page, '/');
  await page.goBack();
  await heading(page, 'Journal');
  await page.goBack();
  await heading(page, 'Settings');
  await page.goForward();
  await heading(page, 'Journal');

  // No page comes twice.
  await choose(page, 'Dashboard');
  await heading(page, 'Dashboard');
  await page.getByRole('tab', { name: 'Profile' }).tap();
  await heading(page, 'Profile');
  await page.getByRole('button', { name: 'Settings', exact: true }).first().tap();
  await heading(page, 'Settings');
  await choose(page, 'Journal');
  await heading(page, 'Journal');
  await choose(page, 'Dashboard');
  await heading(page, 'Dashboard');
  for (const name of ['Journal', 'Settings', 'Profile', 'Dashboard', 'Journal']) {
    await page.goBack();
    await heading(page, name);
  }

  await page.reload();
  await heading(page, 'Journal');
  const code = page.waitForResponse(/LeaderboardScreens/);
  await page.goto('/settings');
  await heading(page, 'Settings');
  await page.getByRole('button', { name: 'Back' }).tap();
  await heading(page, 'Profile');

  // Back closes what lies over the page first.
  const button = (name) => page.getByRole('button', { name, exact: true });
  const focused = () => page.evaluate(() => document.activeElement.getAttribute('aria-label'));
  const hasFocus = (name) => until(async () => (await focused()) === name, `"${name}" has the focus`);
  // It waits for another page.
  const closeByBack = () => page.goBack({ timeout: 500 }).catch(() => {});
  await choose(page, 'Maxes/Prs');
  await heading(page, 'Maxes/PRs');
  await button('Open menu').tap();
  await hasFocus('Menu');
  await button('All accounts').tap();
  const accounts = page.getByRole('dialog', { name: 'Switch Account' });
  await accounts.waitFor();
  await closeByBack();
  await accounts.waitFor({ state: 'hidden' });
  await hasFocus('All accounts');
  await closeByBack();
  await hasFocus('Open menu');
  await at(page, '/maxes');

  // Whoever goes back by the keys goes on where he was.
  await page.getByRole('button', { name: /^Bench Press/ }).press('Enter');
  await heading(page, 'Bench Press');
  await button('Back').press('Enter');
  const place = () => page.evaluate(() => document.activeElement.textContent);
  await until(async () => (await place()).startsWith('Bench Press'), 'The row has the focus again');

  // The second tap of a double tap would open the item beneath.
  await choose(page, 'Workout Calendar');
  await page
    .getByRole('button', { name: /^Back Squat/ })
    .last()
    .waitFor();
  await button('Open menu').tap();
  await atRest(page);
  const { x, y: top } = await button('Workout Calendar').boundingBox();
  const client = await page.context().newCDPSession(page);
  // However late it comes, the browser takes the second one for a quick one.
  const tap = async (timestamp) => {
    const touchPoints = [{ x: x + 150, y: top + 20 }];
    await client.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp });
    await client.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const now = Date.now() / 1000;
  await tap(now);
  await hasFocus('Open menu');
  await tap(now + 0.1);
  await atRest(page);
  await page.getByRole('tab', { name: 'Workouts' }).waitFor();
  await at(page, '/workouts');

  // A list that was covered has not moved.
  const item = page.getByRole('button', { name: /^Single-Leg Strength/ }).last();
  await item.waitFor();
  await item.evaluate((row) => row.scrollIntoView({ block: 'center' }));
  await atRest(page);
  const { y } = await item.boundingBox();
  await item.tap();
  await button('Close').tap();
  await item.waitFor();
  assert.equal((await item.boundingBox()).y, y);

  // With a keyboard, only the days in view lie between the arrows of the week strip.
  await page.getByRole('button', { name: 'Previous week' }).focus();
  for (let press = 0; press < 8; press += 1) await page.keyboard.press('Tab');
  assert.equal(await page.evaluate(() => document.activeElement.getAttribute('aria-label')), 'Next week');

  // What has not been opened yet opens without a network, too.
  await (await code).finished();
  await page.context().setOffline(true);
  await page.getByRole('tab', { name: 'Leaderboard' }).tap();
  await heading(page, 'Leaderboard');
  assert.equal(await page.getByRole('tab', { selected: true }).getAttribute('aria-label'), 'Leaderboard');
  await picture('offline');
});
