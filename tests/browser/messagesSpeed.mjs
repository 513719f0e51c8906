import assert from 'node:assert/strict';

import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { FRAME, slowDown, timeKeys } from './speed.mjs';

const message = (id, text = `Message ${id}. See you at the track, and bring water.`) => ({
  id,
  conversationId: 1,
  userId: id % 2 ? 7 : 12,
  userName: '',
  userFirstName: id % 2 ? 'Cole' : 'Ann',
  userLastName: '',
  userPic: '',
  userGradientColors: [],
  messageBody: text,
  sentAt: 'March 4, 2026 5:41:16 PM',
  media: null,
});

journey('Speed of a conversation with 1,000 messages', async ({ page, service }) => {
  service.addRule({
    path: '/me/accounts/*/conversations/1/messages',
    // The link that opens meanwhile asks again.
    times: 0,
    status: 200,
    body: Array.from({ length: 1000 }, (_, index) => message(1000 - index)),
  });
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  await page.getByRole('tab', { name: 'Messaging' }).tap();
  await page.getByRole('button', { name: /^(Unread, )?Cole Hart,/ }).tap();
  await page.getByText('Message 1000.').waitFor();
  const client = await slowDown(page, 4);

  const times = [];
  for (let id = 1001; id < 1012; id += 2) {
    const text = `Live ${id}`;
    const shown = page.evaluate(
      (wanted) =>
        new Promise((done) => {
          const look = () =>
            document.body.textContent.includes(wanted) ? done(Date.now()) : requestAnimationFrame(look);
          look();
        }),
      text,
    );
    await page.waitForTimeout(300);
    const start = Date.now();
    const conversation = {
      id: 1,
      accountCode: 500,
      title: 'Cole Hart',
      muted: false,
      unreadMessages: false,
      members: [],
    };
    const payload = { ...message(id, text), conversation: { ...conversation, latestMessage: message(id, text) } };
    service.sendSocketEvent({ namespace: 'messaging', event: 'message', userId: 12, payload });
    times.push((await shown) - start);
  }
  times.sort((a, b) => a - b);
  const live = times[Math.floor(times.length / 2)];
  console.log(`a live message shows after ${live} ms`);

  await page.getByRole('textbox', { name: 'Message' }).tap();
  const { middle, worst } = await timeKeys(page, client, 'See you there tonight');
  console.log(`a key: ${middle.toFixed(1)} ms, 95 % below ${worst.toFixed(1)} ms`);
  assert.ok(live <= 100, 'A live message shows within 100 ms');
  assert.ok(middle <= 3 * FRAME, 'A key press may take three frames');
});
