import assert from 'node:assert/strict';

import { atRest, journey, swipe } from './journey.mjs';
import { signIn } from './signIn.mjs';

journey('A training day', async ({ page, service, picture }) => {
  const item = (name) => page.getByRole('button', { name }).last();
  const dayRequests = () => service.requests().filter(({ query }) => query.includes('organizeBySession')).length;

  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByRole('tab', { name: 'Workouts' }).tap();
  await item(/^Back Squat/).waitFor();
  await picture('today');

  // Who trains from far down on finds the day as he left it, though an item of it is saved and the day reloads.
  await swipe(page, { x: 200, y: 600 }, { x: 200, y: 200 });
  await atRest(page);
  const placeOfCurl = async () => Math.round((await item(/^Nordic Curl/).boundingBox()).y);
  const place = await placeOfCurl();
  await item(/^Nordic Curl/).tap();
  await item('Confirm').tap();
  await item('Close').tap();
  await item(/^Nordic Curl.*completed/).waitFor();
  await atRest(page);
  assert.equal(await placeOfCurl(), place);

  await swipe(page, { x: 330, y: 400 }, { x: 60, y: 410 });
  await item(/^Hamstring Check/).waitFor();
  assert.equal(await page.getByText('Body Weight').last().isVisible(), false, 'Only the chosen day shows');
  await picture('tomorrow');
  await swipe(page, { x: 60, y: 400 }, { x: 330, y: 410 });
  await item(/^Back Squat/).waitFor();

  service.addRule({ path: '/me/accounts/*/workouts/*', times: 0, delayMs: 500 });
  const before = dayRequests();
  await swipe(page, { x: 200, y: 250 }, { x: 200, y: 450 });
  const spinner = page.getByRole('progressbar', { name: 'Loading' });
  await spinner.waitFor();
  await spinner.waitFor({ state: 'hidden' });
  assert.equal(dayRequests(), before + 1, 'A pull asks once');

  const sheet = page.getByRole('button', { name: /^Strength and Speed/ }).last();
  const heightOfSheet = async () => Math.round((await sheet.boundingBox()).y);
  const low = await heightOfSheet();
  // Past its highest place, as a quick thumb does.
  await swipe(page, { x: 100, y: low + 20 }, { x: 100, y: 100 });
  await atRest(page);
  assert.ok((await heightOfSheet()) < 300, 'The sheet rests where it was pulled');
  await picture('summary');
  await sheet.tap();
  await atRest(page);
  assert.equal(await heightOfSheet(), low);

  // From a day of a program back to a date.
  const today = new Date().toLocaleDateString('en-US', { day: 'numeric', month: 'long', weekday: 'long' });
  const date = page.getByRole('button', { name: new RegExp(`^${today}\\b`) }).last();
  const way = [
    item('Program menu'),
    ...['View Program Library', 'Winter Strength', 'Full Body'].map((name) => page.getByText(name).last()),
  ];
  for (const step of [...way, item('Open menu'), item('Dashboard'), date]) {
    await step.waitFor();
    await atRest(page);
    await step.tap();
  }
  await item(/^Back Squat/).waitFor();
  const { x } = await date.boundingBox();
  assert.ok(x > 0 && x < 390, 'The date stands in the week strip');

  await page.context().setOffline(true);
  await page.getByText('Only today is available while offline').waitFor();
  await item(/^Back Squat/).waitFor();
  await picture('offline');
});
