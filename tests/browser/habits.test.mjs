import assert from 'node:assert/strict';

import { journey, readPage, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

const habits = Array.from({ length: 10 }, (_, index) => ({
  id: index + 1,
  name: `Habit ${index + 1}`,
  cadence: 1,
  frequency: 7,
  category: { color: '#0DCC8A', icon: 'muscle' },
  isComplete: false,
  completionArray: [],
  completedCount: 0,
  goal: null,
  hasReachedGoal: false,
  currentStreak: 0,
}));

/** A thumb that rests on a card, or pulls it down. */
async function hold(page, client, card, way = 0) {
  await card.scrollIntoViewIfNeeded();
  const { x, y } = await card.boundingBox();
  const send = (type, ...touchPoints) => client.send('Input.dispatchTouchEvent', { type, touchPoints });
  await send('touchStart', { x: x + 80, y: y + 30 });
  if (way) await send('touchMove', { x: x + 80, y: y + 30 + way });
  await page.waitForTimeout(650);
  await send('touchEnd');
}

journey('Ten habits, one right after the other', async ({ page, service, picture }) => {
  service.addRule({ method: 'GET', path: '/me/habits', times: 0, status: 200, body: habits });
  service.addRule({ method: 'POST', path: '/me/habits/10', delayMs: 3000, status: 400, message: 'Not today' });
  for (const habit of habits) {
    const body = { ...habit, isComplete: true, currentStreak: 1 };
    service.addRule({ method: 'POST', path: `/me/habits/${habit.id}`, delayMs: 3000, status: 200, body });
  }
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Habit Tracking' }).last().tap();
  await page.getByRole('button', { name: 'Continue' }).tap();
  await readPage();
  await page.getByRole('button', { name: 'Thanks!' }).tap();
  await page.getByRole('heading', { name: 'Habit tracking' }).waitFor();

  const client = await page.context().newCDPSession(page);
  await hold(page, client, page.getByRole('button', { name: 'Habit 1. Hold' }), 30);
  await page.getByRole('button', { name: 'Habit 1. Hold' }).waitFor();
  const start = Date.now();
  for (const { id } of habits) {
    const card = page.getByRole('button', { name: `Habit ${id}. Hold` });
    // On a busy machine a card may glide away from under the thumb.
    await until(async () => {
      await hold(page, client, card);
      return (await card.count()) === 0;
    }, `Habit ${id} is done`);
  }
  console.log(`ten habits held in ${Date.now() - start} ms`);
  await picture('held');
  await page.getByText('Not today').waitFor();
  await page.getByRole('button', { name: 'OK' }).tap();
  await page.getByRole('button', { name: 'Habit 10. Hold' }).waitFor();
  assert.equal(await page.getByRole('button', { name: 'Undo habit' }).count(), 9);

  const sent = () =>
    service.requests().filter(({ method, path }) => method === 'POST' && path.startsWith('/me/habits/'));
  await until(() => sent().every(({ status }) => status), 'Every card has its answer');
  const { query } = service.requests().find(({ path }) => path === '/me/habits');
  assert.deepEqual(
    sent().map(({ path, body }) => `${path} ${JSON.parse(body).date}`),
    habits.map(({ id }) => `/me/habits/${id} ${query.replace('date=', '')}`),
  );
  // Not into the introduction again.
  await page.goBack();
  await page.getByRole('heading', { name: 'Dashboard' }).waitFor();
});

journey('From the rack to the warm-up sheet', async ({ page, picture }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Documents & Links' }).tap();
  await page.getByRole('button', { name: 'Lifting' }).tap();
  await page.getByRole('heading', { name: 'Lifting' }).waitFor();
  await picture('a folder');
  await page.getByRole('button', { name: 'Warm-Up Before Lifting' }).tap();
  await page.getByTitle(/lifting-warm-up\.pdf/).waitFor();
});
