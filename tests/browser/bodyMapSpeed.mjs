import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { slowDown, timeKeys } from './speed.mjs';

journey('Speed of the body map', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Sorelight' }).tap();
  await page.getByText('Areas Selected (3)').waitFor();
  const client = await slowDown(page, 4);
  const parts = ['Neck Left Front', 'Chest Right', 'Abs Upper', 'Biceps Left', 'Deltoids Right Front'];
  const places = [];
  for (const part of [...parts, ...parts, ...parts, ...parts]) {
    const { x, y, width, height } = await page.getByLabel(part, { exact: true }).first().boundingBox();
    places.push([x + width / 2, y + height / 2]);
  }
  const { middle, worst } = await timeKeys(page, client, places, (place) => page.touchscreen.tap(...place));
  console.log(`a touch colours its region: ${middle.toFixed(0)} ms, 95 % below ${worst.toFixed(0)} ms`);
});
