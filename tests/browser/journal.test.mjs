import assert from 'node:assert/strict';
import { fileURLToPath } from 'node:url';

import { askAs } from '../../service/askAs.ts';
import { atRest, journey, readPage, swipe, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

const photo = fileURLToPath(new URL('../../service/files/media/lake.jpg', import.meta.url));

async function openJournal(page, email) {
  await page.goto('/');
  await signIn(page, email);
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Journal', exact: true }).tap();
  await page.getByRole('heading', { name: 'Journal', exact: true }).waitFor();
}

journey('An athlete keeps a journal', async ({ page, service, picture }) => {
  await openJournal(page, 'ann.lee@example.test');
  await page.getByText('Morning Run').waitFor();
  await picture('entries');
  await swipe(page, { x: 150, y: 700 }, { x: 150, y: 100 });
  await swipe(page, { x: 150, y: 700 }, { x: 150, y: 100 });
  await page.getByLabel('Add an entry').tap();
  await page.getByPlaceholder('Title').fill('after the race');
  await page.getByPlaceholder('Type Your Journal Entry Here').fill('Third. The last lap hurt.');
  await page.getByLabel('Add photo or video').tap();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('menuitem', { name: 'Media Library' }).tap();
  service.addRule({ path: '/media/upload/image', delayMs: 1000 });
  await (await chooser).setFiles(photo);
  await page.getByLabel('Uploading').waitFor();
  // Pressed before the photo has arrived: it comes along.
  await page.getByLabel('Save').tap();
  const newEntry = page.getByText('After The Race');
  const isInView = () => newEntry.evaluate((entry) => entry.getBoundingClientRect().top > 0);
  await until(isInView, 'A new entry comes into view');

  await page.getByLabel('Add a comment to after the race').tap();
  await page.getByRole('textbox', { name: 'Add a comment' }).fill('Next time second.');
  await page.getByLabel('Send').tap();
  await page.getByText('Next time second.').waitFor();
  await page.getByLabel('Add a GIF').tap();
  await page.getByLabel(/Champion/).tap();
  await page.getByRole('img', { name: 'GIF' }).first().waitFor();
  await picture('an entry');

  const cole = await askAs(service, 'cole.hart');
  const { body: entries } = await cole('GET', 'accounts/500/journals/entries/?userId=12&page=1');
  const written = entries.find(({ title }) => title === 'after the race');
  assert.equal(written.media.length, 1);
  assert.deepEqual(
    written.comments.map(({ commentText }) => commentText),
    ['', 'Next time second.'],
  );
});

journey(
  'A coach reads the journals',
  async ({ page, service, picture }) => {
    await openJournal(page, 'cole.hart@example.test');
    await page.getByRole('tab', { name: 'All Athletes' }).tap();
    await page.getByText('Morning Run').waitFor();
    await page.getByRole('tab', { name: 'Athlete', exact: true }).tap();
    await readPage();
    await page.getByRole('button', { name: 'Ben Roy' }).tap();
    await page.getByText('Morning Run').waitFor({ state: 'hidden' });
    await atRest(page);
    await page.getByLabel('Add an entry').tap();
    await readPage();
    await page.getByPlaceholder('Title').fill('Good week');
    await page.getByLabel('Save').tap();
    await page.getByRole('heading', { name: 'Good Week' }).waitFor();
    await picture('of an athlete');
    const ben = await askAs(service, 'ben.roy');
    const { body: entries } = await ben('GET', 'me/accounts/500/journals/entries?page=1');
    assert.equal(entries[0].title, 'Good week');
  },
  { colorScheme: 'dark' },
);
