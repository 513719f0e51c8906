import assert from 'node:assert/strict';

import { askAs } from '../../service/askAs.ts';
import { journey, readPage } from './journey.mjs';
import { signIn } from './signIn.mjs';

const button = (page, name) => page.getByRole('button', { name, exact: true });

// Where it is about noon now: at night nobody has taken a step yet.
const west = Math.max(-11, new Date().getUTCHours() - 12);
const timezoneId = `Etc/GMT${west < 0 ? '' : '+'}${west}`;

const connect = async ({ page, service, picture }) => {
  const cara = await askAs(service, 'cara.finch');
  await cara('PUT', 'me', { timeZone: timezoneId });
  await page.goto('/');
  await signIn(page, 'cara.finch@example.test');
  await page.getByText('Connect Your Wearable!').tap();
  // The way to a connection follows by itself.
  await button(page, 'Connect A Device').tap();
  service.addRule({ method: 'POST', path: '/me/devices', status: 500, message: 'Try again in a minute' });
  await readPage();
  await button(page, 'Sync with Google Fit').tap();
  await page.getByText('Try again in a minute').waitFor();
  await button(page, 'OK').tap();
  await button(page, 'Sync with Google Fit').tap();
  await page.getByLabel('Date of Birth').fill('1999-09-04');
  await picture('settings');
  await button(page, 'Confirm Selection').tap();
  await page.getByText('Connected!').waitFor();
  await readPage();
  await button(page, 'Go to Wearable Data View').tap();

  const steps = page.getByRole('button', { name: /^Step Count/ });
  await steps.getByText(/^\d+$/).waitFor();
  await picture('day');
  const now = Math.floor(Date.now() / 1000);
  const body = [{ id: 1, value: 12345, startTimestamp: now - 3600, endTimestamp: now }];
  service.addRule({ path: '/me/metrics/3/results', times: 0, status: 200, body });
  await steps.tap();
  await page.getByText('Latest Entry').waitFor();
  const value = page.getByText('12345', { exact: true });
  assert.ok(await value.evaluate((text) => text.scrollWidth <= text.clientWidth), 'The value must show whole');
  await page.getByText('End of List').waitFor();
  await page.getByLabel('Back').last().tap();

  await page.getByLabel('Connection').tap();
  await button(page, 'Unsync from Google Fit').tap();
  await button(page, 'Sync with Google Fit').waitFor();
  const { body: user } = await cara('GET', 'me');
  assert.equal(user.birth, '1999-09-04');
  assert.deepEqual(user.deviceConnections, []);
};
const narrow = { width: 360, height: 800 };
journey('An athlete connects a phone and reads the day', connect, { timezoneId, viewport: narrow });

journey('An athlete looks how hard the days were', async ({ page, picture }) => {
  await page.goto('/?phone=ios');
  await signIn(page, 'ann.lee@example.test');
  await page.getByRole('img', { name: 'Exertion score 3.0' }).tap();
  const alert = page.getByText('You have trained hard this week.');
  await alert.waitFor();
  const placeOfCard = async () => (await page.getByRole('button', { name: /^Step Count/ }).boundingBox()).y;
  const before = await placeOfCard();
  await page.getByLabel('Day before').tap();
  await alert.waitFor({ state: 'hidden' });
  assert.equal(await placeOfCard(), before, 'No card may move when an alert comes or goes');
  await page.getByLabel('Day after').tap();
  await alert.waitFor();
  await page.getByLabel('What the exertion score is').tap();
  await button(page, 'Learn More').waitFor();
  await picture('explained');
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'Trends' }).tap();
  await page.getByRole('img', { name: /^Exertion Score Trend: 25 values/ }).waitFor();
  await picture('trend');
});
