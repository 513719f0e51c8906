import assert from 'node:assert/strict';

import { journey, until } from './journey.mjs';
import { signIn } from './signIn.mjs';

async function openMessages(page, email) {
  await page.goto('/');
  await signIn(page, email);
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByRole('tab', { name: 'Messaging' }).tap();
}

journey('An athlete and her coach write to one another', async ({ page: ann, service, picture, anotherPhone }) => {
  const cole = await anotherPhone();
  await Promise.all([openMessages(ann, 'ann.lee@example.test'), openMessages(cole, 'cole.hart@example.test')]);
  await ann.getByRole('button', { name: /^(Unread, )?Cole Hart,/ }).tap();
  await cole.getByRole('button', { name: /Ann Lee,/ }).tap();

  const write = (page, text) => page.getByRole('textbox', { name: 'Message' }).pressSequentially(text);
  await write(ann, 'My knee is sore.');
  await cole.getByRole('status', { name: 'Somebody is typing' }).waitFor();
  await ann.getByLabel('Send', { exact: true }).tap();
  await cole.getByText('My knee is sore.').last().waitFor();
  await write(cole, 'Then rest today.');
  await cole.getByLabel('Send', { exact: true }).tap();
  await ann.getByText('Then rest today.').last().waitFor();
  await picture('a conversation');
  const read = ann.getByText(/^(Good to hear|Please bring|My knee is sore|Then rest)/).filter({ visible: true });
  const texts = await read.allTextContents();
  assert.deepEqual(
    texts.map((text) => text.split(' ')[0]),
    ['Good', 'Please', 'My', 'Then'],
    'Keys and screen readers follow the order of the messages',
  );

  // The answer gets lost in the hall: it has arrived all the same, and is there once.
  service.addRule({ method: 'POST', path: '/me/accounts/*/conversations/*/messages', lose: true });
  await write(ann, 'Thank you!');
  await ann.getByLabel('Send', { exact: true }).tap();
  await cole.getByText('Thank you!').last().waitFor();
  await ann.getByText('Sending').waitFor({ state: 'hidden' });
  assert.equal(await ann.getByText('Thank you!').filter({ visible: true }).count(), 1);

  await ann.getByLabel('Back').last().tap();
  await ann.getByRole('button', { name: /Sprint,/ }).tap();
  const isWhole = async () => {
    const { width, height } = await ann.getByLabel('View photo').boundingBox();
    return Math.abs(width / height - 1200 / 800) < 0.02;
  };
  await until(isWhole, 'A photo has its own proportions');

  await ann.getByLabel('Back').last().tap();
  await ann.getByRole('tab', { name: /Notifications/ }).tap();
  await ann.getByRole('button', { name: /wrote in your journal/ }).tap();
  await ann.getByRole('button', { name: 'View Entry' }).tap();
  await ann.getByText('Strong Week').last().waitFor();
});
