import { atRest, journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { slowDown } from './speed.mjs';

/** Milliseconds from the end of the next touch until the figure has its new colour on the screen. */
const timeColour = (page) =>
  page.evaluate(
    () =>
      new Promise((done) => {
        const figure = [...document.querySelectorAll('svg')].find((svg) => svg.clientHeight > 500);
        let start;
        document.addEventListener('pointerup', () => (start = performance.now()), { capture: true, once: true });
        const observer = new MutationObserver(() => {
          observer.disconnect();
          requestAnimationFrame(() => setTimeout(() => done(performance.now() - start)));
        });
        observer.observe(figure, { attributes: true, childList: true, subtree: true });
      }),
  );

journey('Speed of the body map', async ({ page }) => {
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByText(/^Welcome, /).waitFor({ state: 'hidden' });
  await page.getByLabel('Open menu').first().tap();
  await page.getByRole('button', { name: 'Sorelight' }).tap();
  await page.getByText('Areas Selected (3)').waitFor();
  await slowDown(page, 4);
  const times = [];
  for (const isFormOpen of [false, true]) {
    for (const part of ['Neck Left Front', 'Chest Right', 'Abs Upper', 'Biceps Left', 'Deltoids Right Front']) {
      if (!isFormOpen && times.length) await page.getByRole('button', { name: 'Back', exact: true }).tap();
      // The figure scrolls to the part before, a moment later.
      await page.waitForTimeout(400);
      await atRest(page);
      const { x, y, width, height } = await page.getByLabel(part, { exact: true }).first().boundingBox();
      const colour = timeColour(page);
      await page.waitForTimeout(100);
      await page.touchscreen.tap(x + width / 2, y + height / 2);
      times.push(await colour);
    }
  }
  times.sort((a, b) => a - b);
  const [middle, worst] = [times[5], times[9]].map(Math.round);
  console.log(`a touch colours its region: ${middle} ms, ${worst} ms at most`);
});
