import assert from 'node:assert/strict';

import { journey, readPage } from './journey.mjs';
import { enterPassword, signIn } from './signIn.mjs';

const ANN = 'ann.lee@example.test';

journey('Sign in and out', async ({ page, picture }) => {
  await page.goto('/');
  await page.getByText('Dora-Vida').waitFor();
  await picture('welcome');

  await signIn(page, ANN, 'wrong');
  await page.getByText('Email address or password is incorrect.').waitFor();
  await picture('wrong password');
  await page.getByText('OK', { exact: true }).tap();

  await readPage();
  await enterPassword(page, 'training1');
  await page.getByLabel('Open menu').waitFor();
  await page.reload();
  await page.getByLabel('Open menu').tap();
  await picture('menu');
  await page.getByText('Not Ann? Log Out').tap();
  await page.getByText('Dora-Vida').waitFor();
  await page.reload();
  await page.getByText('Dora-Vida').waitFor();
});

journey('Start without a network', async ({ page, service, picture }) => {
  await page.goto('/');
  await signIn(page, ANN);
  await page.getByLabel('Open menu').waitFor();

  service.addRule({ path: '/**', times: 0, drop: true });
  await page.evaluate(saveWaitingResults);
  await page.reload();
  await page.getByText('No internet connection').waitFor();
  await page.getByLabel('Open menu').waitFor();
  await picture('offline');

  service.clearRules();
  service.addRule({ path: '/me/accounts/*/workouts/**', times: 0, status: 200, body: { workoutItem: {} } });
  const last = page.waitForResponse((response) => response.url().endsWith('/items/3'));
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await last;
  const sent = service.requests().filter(({ status, method }) => status === 200 && method === 'POST');
  assert.deepEqual(
    sent.map(({ path }) => path.split('/').at(-1)).filter((id) => id !== 'token'),
    ['1', '2', '3'],
  );
});

/** In the page: what an earlier run has left of three results that were entered offline. */
function saveWaitingResults() {
  const { currentUser } = JSON.parse(localStorage.getItem('root')).data;
  const { id: userId, accountCode } = currentUser;
  for (const place of [1, 2, 3]) {
    const requestId = `result-${place}`;
    const item = { currentUser, userId, accountCode, workoutDate: '2027-01-01', assignedWorkoutId: place };
    const meta = { name: 'submitWorkoutItem', args: { ...item, data: [], about: {}, requestId } };
    localStorage.setItem(`waiting:${requestId}`, JSON.stringify({ place, meta }));
  }
}
