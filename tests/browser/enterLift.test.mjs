import assert from 'node:assert/strict';

import { journey, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

journey('Enter a lift with and without a network', async ({ page, service, picture }) => {
  const button = (name) => page.getByRole('button', { name });
  const cell = (name) => page.getByLabel(name, { exact: true });
  const heading = (name) => page.getByRole('heading', { name });
  const results = () =>
    service
      .requests()
      .flatMap(({ method, path, status, body }) =>
        method === 'POST' && path.includes('/items/') && status === 200 ? [JSON.parse(body)] : [],
      );
  const sent = (count) => until(() => results().length === count, `The service gets result ${count}`);
  // The page that a new one covers goes when the new one has arrived. A tap before that would miss.
  const isCovered = (text) => page.getByText(text).waitFor({ state: 'hidden' });
  const openSquats = async () => {
    await page.getByRole('tab', { name: 'Workouts' }).tap();
    await isCovered('Welcome, Ann');
    await button(/^Back Squat/).tap();
    await heading('Back Squat').waitFor();
    await isCovered('4 questions');
  };

  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await openSquats();
  await cell('Set 1 WEIGHT').tap();
  await page.keyboard.type('140');
  await page.keyboard.press('Enter');
  await page.keyboard.type('5');
  await picture('first set');
  await button('Done').tap();
  const first = { setId: 1, primary1: '140', reps: '5' };
  await sent(1);
  assert.deepEqual(results(), [[first]]);

  service.addRule({ path: '/**', times: 0, drop: true });
  await page.evaluate(() => dispatchEvent(new Event('offline')));
  await page.getByText('No internet connection').waitFor();
  await cell('Set 2 WEIGHT').tap();
  await page.keyboard.type('152,5');
  await button('Next value').tap();
  await page.keyboard.type('4');
  await picture('second set, offline');
  // This press also takes the focus from the cell.
  await button('Next item').tap();
  await heading('Romanian Deadlift').waitFor();
  await heading('Back Squat').waitFor({ state: 'detached' });

  await page.reload();
  await page.getByText('No internet connection').waitFor();
  service.clearRules();
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await sent(2);
  assert.deepEqual(results()[1], [first, { setId: 2, primary1: '152,5', reps: '4' }]);

  await openSquats();
  assert.equal(await cell('Set 2 WEIGHT').inputValue(), '152,5');
  await button('Confirm').tap();
  await sent(3);
  assert.equal(await cell('Set 2 WEIGHT').inputValue(), '152,5');
  await page.getByLabel('Completed', { exact: true }).waitFor();
  await picture('confirmed');

  await cell('Set 1 REPS').tap();
  await page.keyboard.type('6');
  // Also when the tab goes while the focus is still in the cell.
  await page.reload();
  await until(() => results()[3]?.[0].reps === '6');
  await openSquats();
  service.addRule({ path: '/**/items/*', delayMs: 1000 });
  await cell('Set 1 REPS').tap();
  await page.keyboard.type('7');
  await button('Close').tap();
  await button(/^Back Squat/).waitFor();
});
