// How soon the day and an item of it show after the touch, and how long the page stands still meanwhile.
import assert from 'node:assert/strict';

import { atRest, journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { isShown, slowDown, timeFromTouch } from './speed.mjs';

const ROUNDS = 7;

journey('Speed of a training day', async ({ page }) => {
  await page.addInitScript(() => {
    const tasks = [];
    globalThis.longTasks = tasks;
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  // The other pages' code arrives meanwhile.
  await page.waitForTimeout(6000);
  await slowDown(page, 4);

  const times = {};
  const time = async (name, text, touch) => {
    await atRest(page);
    await page.evaluate(() => globalThis.longTasks.splice(0));
    const shown = await timeFromTouch(page, isShown, text, touch);
    await atRest(page);
    const longest = await page.evaluate(() => Math.max(0, ...globalThis.longTasks));
    times[name] ??= [];
    times[name].push({ shown, longest });
  };
  const button = (name) => page.getByRole('button', { name }).last();
  for (let round = 0; round < ROUNDS; round += 1) {
    await time('the day', 'Romanian Deadlift', () => page.getByRole('tab', { name: 'Workouts' }).tap());
    await time('an item', 'Rest Timer', () => button(/^Back Squat/).tap());
    await time('the day again', 'Romanian Deadlift', () => button('Close').tap());
    await button('Open menu').tap();
    await button('Dashboard').tap();
  }
  const middle = (numbers) => Math.round(numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)]);
  const result = Object.entries(times).map(([name, all]) => {
    const [shown, longest] = [middle(all.map((one) => one.shown)), middle(all.map((one) => one.longest))];
    console.log(`${name}: ${shown} ms, longest task ${longest} ms`);
    return { shown, longest };
  });
  assert.ok(
    result.every(({ shown }) => shown <= 300),
    'A page shows within 300 ms of the touch',
  );
  assert.ok(
    result.every(({ longest }) => longest <= 100),
    'No task takes longer than 100 ms',
  );
});
