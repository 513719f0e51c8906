// How soon tabs show what they hold when they open for the first time, and how soon a conversation does.
import assert from 'node:assert/strict';

import { atRest, journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { isShown, slowDown, timeFromTouch } from './speed.mjs';

const ROUNDS = 5;

journey('Speed of the tabs', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  const tab = (name) => page.getByRole('tab', { name });
  await tab('Feed').waitFor();
  await atRest(page);

  const moments = [
    { name: 'the feed', limit: 400, text: 'The hall is closed on Friday.', target: tab('Feed') },
    { name: 'the conversations', limit: 400, text: 'End of Conversations', target: tab('Messaging') },
    {
      name: 'a conversation',
      limit: 300,
      text: 'My knee is fine',
      target: page.getByRole('button', { name: /Cole Hart,/ }),
    },
  ];
  const times = moments.map(() => []);
  for (let round = 0; round < ROUNDS; round += 1) {
    await page.goto('/');
    // The other pages' code arrives meanwhile.
    await page.waitForTimeout(7000);
    await slowDown(page, 4);
    for (const [index, { text, target }] of moments.entries()) {
      await atRest(page);
      times[index].push(await timeFromTouch(page, isShown, text, () => target.tap()));
    }
    await slowDown(page, 1);
  }

  const middles = times.map((all) => all.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)]);
  for (const [index, { name }] of moments.entries()) console.log(`${name}: ${middles[index]} ms`);
  for (const [index, { name, limit }] of moments.entries())
    assert.ok(middles[index] <= limit, `${name} may take ${limit} ms`);
});
