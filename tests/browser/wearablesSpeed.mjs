import assert from 'node:assert/strict';

import { askAs } from '../../service/askAs.ts';
import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { slowDown, timeToShow } from './speed.mjs';

const DAY = 24 * 60 * 60;

journey('Speed of health data', async ({ page, service }) => {
  page.setDefaultTimeout(60_000);
  const ann = await askAs(service, 'ann.lee');

  // Nothing is stored of a week. The phone learns that it is connected once the dashboard has come to rest.
  const lastSync = Math.floor(Date.now() / 1000) - 7 * DAY;
  const connection = { id: 1, deviceId: 'browser', connectionType: 0, lastSync };
  service.addRule({ path: '/me/devices', status: 200, body: [connection], delayMs: 6000 });
  service.addRule({ path: '/me/metrics/*/results/latest', status: 200, body: {}, times: 6 });
  await page.goto('/?phone=ios');
  await signIn(page, 'ann.lee@example.test');
  await page.waitForTimeout(4000);
  await slowDown(page, 4);
  await page.evaluate(() => {
    window.longest = 0;
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) window.longest = Math.max(window.longest, duration);
    }).observe({ entryTypes: ['longtask'] });
  });
  const heartRates = () =>
    service
      .requests()
      .filter(({ body }) => body.startsWith('[{"metricId":1,'))
      .reduce((count, { body }) => count + JSON.parse(body).length, 0);
  const start = Date.now();
  while (heartRates() < 10_000 && Date.now() < start + 60_000) await page.waitForTimeout(200);
  await page.waitForTimeout(1000);
  const longest = await page.evaluate(() => window.longest);
  console.log(`${heartRates()} heart rates went out; the longest wait for a tap: ${Math.round(longest)} ms`);

  const yesterday = new Date(Date.now() - 1000 * DAY).toISOString().slice(0, 10);
  const { body: summary } = await ann('GET', `me/metrics/results/summary?date=${yesterday}`);
  const steps = Math.round(summary.find(({ metric }) => metric.id === 3).value);
  await page.getByText('Exertion Score').tap();
  await page.getByText('Step Count').waitFor();
  await page.waitForTimeout(1000);
  const shown = await timeToShow(page, `date=${yesterday}`, String(steps), () => page.getByLabel('Day before').tap());
  console.log(`the cards of another day: ${shown} ms after the answer`);

  assert.ok(heartRates() >= 10_000, 'All heart rates go out');
  assert.ok(longest <= 100, 'No tap waits longer than 100 ms');
  assert.ok(shown <= 100, 'Cards stand within 100 ms of the answer');
});
