import assert from 'node:assert/strict';

import { askAs } from '../../service/askAs.ts';
import { journey, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

const button = (page, name) => page.getByRole('button', { name });

journey('A coach adds maxes on the gym floor', async ({ page, service, picture }) => {
  await page.goto('/');
  await signIn(page, 'cole.hart@example.test');
  await page.getByText('Welcome, Cole').waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await button(page, 'Maxes/Prs').tap();
  for (const [name, weight] of [
    ['Ann Lee', '212.5'],
    ['Ben Roy', '150'],
  ]) {
    await button(page, /^(Select Athlete|Ann Lee)$/).tap();
    await button(page, name).last().tap();
    await button(page, /^Back Squat/).tap();
    await page.getByLabel('Add Max').tap();
    await page.getByText(`Back Squat, ${name}`).waitFor();
    await page.getByRole('textbox', { name: 'Weight' }).fill(weight);
    // What is typed replaces the number that stands there.
    const reps = page.getByRole('textbox', { name: 'Reps' });
    await reps.tap();
    await page.keyboard.type('1');
    assert.equal(await reps.inputValue(), '1');
    await page.getByRole('checkbox', { name: 'Set as Current Max' }).tap();
    await button(page, 'Submit').tap();
    await page.getByText(`Current Max: ${weight}`).waitFor();
    await page.getByText('Add Max').waitFor({ state: 'hidden' });
    const places = () =>
      page.getByLabel(/^Change .* of /).evaluateAll((rows) => rows.map((row) => row.getBoundingClientRect().top));
    const isInOrder = (tops) => tops.length > 1 && tops.every((top, row) => !row || top > tops[row - 1]);
    await until(async () => isInOrder(await places()), 'Keys go through the rows from above');
    await picture(`history of ${name}`);
    await page.getByLabel('Back').last().tap();
    await button(page, new RegExp(`Back Squat.*${weight}`)).waitFor();
  }
  const cole = await askAs(service, 'cole.hart');
  const held = await Promise.all([12, 13].map((id) => cole('GET', `accounts/500/users/${id}/exercises/201/maxes`)));
  assert.deepEqual(
    held.map(({ body }) => body.value),
    ['212.5 lbs', '150 kgs'],
  );
});

journey(
  'The team looks who leads',
  async ({ page, picture }) => {
    await page.goto('/');
    await signIn(page, 'ben.roy@example.test');
    await page.getByText('Welcome, Ben').waitFor({ state: 'hidden' });
    await page.getByRole('tab', { name: 'Leaderboard' }).tap();
    await button(page, 'Select an Exercise').tap();
    await button(page, 'Back Squat').tap();
    await page.getByText('Your Current Ranking').waitFor();
    await picture('ranking');
    await page.getByLabel('Filter results').tap();
    await button(page, 'Choose Gender').tap();
    await page.getByRole('radio', { name: 'Female' }).tap();
    await button(page, 'Apply Filters').tap();
    await page.getByText('Your Current Ranking').waitFor({ state: 'hidden' });
    await page.getByText('Apply Filters').waitFor({ state: 'hidden' });
    const download = page.waitForEvent('download');
    await page.getByLabel('Share results').tap();
    assert.equal((await download).suggestedFilename(), 'Back Squat.jpg');
  },
  { colorScheme: 'dark' },
);
