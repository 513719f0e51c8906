import assert from 'node:assert/strict';

import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { FRAME, slowDown, timeFromAnswer, timeKeys } from './speed.mjs';

/** Milliseconds between the answer and the change, which the app waits on purpose. */
const PAUSE = 400;

/** What the pages are drawn on, from the one in front down. */
const isDark = () => {
  const grounds = [...document.querySelectorAll('div')].filter(({ clientWidth, clientHeight }) => {
    return clientWidth === innerWidth && clientHeight > innerHeight / 2;
  });
  const colours = grounds.map((one) => getComputedStyle(one).backgroundColor);
  return !colours.some((colour) => /^rgb\(2[3-5]\d, 2[3-5]\d, 2[3-5]\d\)$/.test(colour));
};

journey('Speed of the settings', async ({ page, service }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  for (const name of ['Feed', 'Leaderboard', 'Messaging', 'Profile']) {
    await page.getByRole('tab', { name }).tap();
    await page.waitForTimeout(1000);
  }
  await page.locator('[aria-label=Settings]:not([inert] *)').tap();
  await page.getByRole('switch', { name: 'Dark Mode' }).waitFor();
  await page.waitForTimeout(1000);
  const client = await slowDown(page, 4);
  const press = () => page.getByRole('switch', { name: 'Dark Mode' }).tap();
  const dark = (await timeFromAnswer(page, 'service.test/me', isDark, null, press)) - PAUSE;
  console.log(`all open pages are dark ${dark} ms after the pause that follows the answer`);

  await page.getByText('Account Settings').last().tap();
  await page.getByPlaceholder('First Name').tap();
  const key = await timeKeys(page, client, 'Anneliese');
  console.log(`a key in the account's form: ${key.middle.toFixed(1)} ms, 95 % below ${key.worst.toFixed(1)} ms`);
  const asked = service.requests().filter(({ method, path }) => method === 'GET' && path === '/me');
  console.log(`the profile was asked for ${asked.length} times`);

  assert.ok(dark <= 250, 'All open pages are dark within 250 ms of the pause');
  assert.ok(key.middle <= 3 * FRAME, 'A key press may take three frames');
});
