import assert from 'node:assert/strict';

import { atRest, journey } from './journey.mjs';

const press = (page, name) => page.getByRole('button', { name, exact: true }).tap();
const isIn = (page) => page.getByLabel('Open menu').waitFor();

journey('Single sign-on', async ({ page, picture }) => {
  await page.goto('/');
  await press(page, 'Login');
  await page.getByPlaceholder('Email').fill('eva.stone@example.test');
  await page.getByPlaceholder('Email').press('Enter');
  await page.getByText('Sign in with Password').waitFor();
  await picture('offered');
  await press(page, 'Sign in with Tarnwick ID');
  await isIn(page);
});

journey('A new password by a mailed link', async ({ page, service, picture }) => {
  await page.goto('/');
  await press(page, 'Login');
  await press(page, 'Forgot Password');
  await page.getByText('Submit').waitFor();
  await page.getByPlaceholder('Email').fill(' ann.lee@example.test ');
  await press(page, 'Submit');
  await page.getByText('Success!').waitFor();

  await page.goto('/reset-password/reset-12');
  await page.getByPlaceholder('New Password').fill('new password');
  await page.getByPlaceholder('Confirm Password').fill('new password');
  await picture('form');
  await press(page, 'Submit');
  await isIn(page);
  // The link that launched the app must not sign its user out again. What lies below is drawn after it was dealt with.
  await page.getByRole('button', { name: /^Workout Calendar ./ }).waitFor();
  await atRest(page);
  await page.reload();
  await isIn(page);
  assert.equal(service.requests().filter(({ path }) => path.endsWith('validate-reset-token')).length, 1);
});

journey('Join with a code', async ({ page, picture }) => {
  await page.goto('/');
  await press(page, 'Dora-Vida');
  await page.getByPlaceholder('Code 1').tap();
  for (const [part, next] of [
    ['TARN', 'Code 2'],
    ['2024', 'Password'],
  ]) {
    await page.keyboard.type(part);
    // The focus goes from field to field.
    await page.getByPlaceholder(next).and(page.locator(':focus')).waitFor();
  }
  await page.keyboard.type('join500');
  await page.keyboard.press('Enter');
  await page.getByText('Tarnwick Athletics').waitFor();
  await picture('account');
  await press(page, 'Confirm Account');

  await page.getByPlaceholder('First Name').fill('Zoë');
  await page.getByPlaceholder('Last Name').fill('Şahin-李');
  await page.getByPlaceholder('Email').fill('zoe@example.test');
  await page.getByPlaceholder('Password').fill('training1');
  await page.getByText('I acknowledge and agree to the').tap({ position: { x: 5, y: 5 } });
  await picture('form');
  await press(page, 'Submit');
  await isIn(page);
});
