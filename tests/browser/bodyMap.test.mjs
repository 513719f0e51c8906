import assert from 'node:assert/strict';

import { askAs } from '../../service/askAs.ts';
import { atRest, journey, swipe, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

async function openBodyMap(page, email) {
  await page.goto('/');
  await signIn(page, email);
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Sorelight' }).tap();
}

/** With a thumb, on the figure itself: the button of a part is for screen readers alone. */
async function touch(page, part) {
  await atRest(page);
  const { x, y, width, height } = await page.getByLabel(part).first().boundingBox();
  await page.touchscreen.tap(x + width / 2, y + height / 2);
  await page.getByRole('heading', { name: part, exact: true }).waitFor();
}

/** Two fingers move apart, to three times their distance. */
async function spread(page, x, y) {
  const client = await page.context().newCDPSession(page);
  const send = (type, touchPoints) => client.send('Input.dispatchTouchEvent', { type, touchPoints });
  const fingers = (apart) => [
    { x: x - apart, y, id: 0 },
    { x: x + apart, y, id: 1 },
  ];
  await send('touchStart', fingers(30));
  for (let apart = 33; apart <= 60; apart += 3) await send('touchMove', fingers(apart));
  await send('touchEnd', []);
  await client.detach();
}

async function save(page, severity) {
  await page.getByRole('radio', { name: String(severity) }).tap();
  await swipe(page, { x: 195, y: 800 }, { x: 195, y: 450 });
  await atRest(page);
  await page.getByRole('button', { name: 'SAVE' }).tap();
}

journey('An athlete reports where it hurts', async ({ page, service, picture }) => {
  await openBodyMap(page, 'ann.lee@example.test');
  await page.getByText('Areas Selected (3)').waitFor();
  await picture('today');
  for (const part of ['Neck Left Front', 'Triceps Right Front', 'Abs Lower']) {
    await touch(page, part);
    await page.getByRole('button', { name: 'Back', exact: true }).tap();
  }
  await spread(page, 195, 400);
  await touch(page, 'Chest Right');
  await picture('a part, enlarged');
  await save(page, 6);
  await page.getByText('Areas Selected (4)').waitFor();

  await page.context().setOffline(true);
  await touch(page, 'Abs Upper');
  await save(page, 2);
  await page.getByLabel('Abs Upper, severity 2').waitFor();
  await page.context().setOffline(false);
  await page.getByText('Areas Selected (5)').waitFor();
  await picture('reported');

  const cole = await askAs(service, 'cole.hart');
  const [day] = service.requests().filter(({ path }) => /body-heat-map\/\d/.test(path));
  const read = async () => (await cole('GET', `accounts/500/users/12/body-heat-map/${day.path.slice(-10)}`)).body;
  await until(async () => (await read()).currentIssues.length === 5, 'Both reports have to arrive');
  const reports = (await read()).currentIssues.slice(3).map(({ bodyPart, severity }) => [bodyPart, severity]);
  assert.deepEqual(reports, [
    ['chest-right', 6],
    ['abs-upper', 2],
  ]);
});

journey(
  'A coach looks where it hurts',
  async ({ page, picture }) => {
    await openBodyMap(page, 'cole.hart@example.test');
    await page.getByRole('heading', { name: 'Pinch to Zoom' }).waitFor();
    await picture('tutorial');
    for (const title of ['Select an Area', 'Provide More Context', 'Stay Up to Date']) {
      await swipe(page, { x: 300, y: 300 }, { x: 100, y: 300 });
      await page.getByRole('heading', { name: title }).waitFor();
      await picture(title);
    }
    await page.getByRole('button', { name: 'Get Started' }).tap();
    await page.getByText('Ann Lee').tap();
    await page.getByText('Areas Selected (3)').waitFor();
    await picture('of an athlete');
  },
  { colorScheme: 'dark' },
);
