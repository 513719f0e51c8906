import assert from 'node:assert/strict';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

import { startService } from '../../service/index.ts';
import { findChromium } from './chromium.mjs';
import { serveExport } from './serveExport.mjs';

/** For busy machines. */
const PATIENCE = 60_000;

const pictures = fileURLToPath(new URL('pictures', import.meta.url));

/**
 * A test of the exported app in a browser that is a phone, with a local service of its own. `run` gets
 * `{ page, service, picture, anotherPhone }`, of which the last opens a page for somebody else. `options` are those of a
 * browser context: `{ colorScheme: 'dark' }`. Wait for what has to be there, by `waitFor`, `until` or `atRest`, and never
 * for a time: on a busy machine it is too short.
 */
export const journey = (name, run, options) =>
  test(name, async () => {
    const service = await startService({ host: '127.0.0.1' });
    const app = await serveExport('dist/web');
    const browser = await chromium.launch({
      executablePath: findChromium(),
      // The export knows the service by this name, whichever port it has.
      args: ['--disable-gpu', `--host-resolver-rules=MAP service.test 127.0.0.1:${new URL(service.url).port}`],
    });
    const phone = {
      baseURL: app.url,
      viewport: { width: 390, height: 844 },
      deviceScaleFactor: 2,
      isMobile: true,
      hasTouch: true,
      locale: 'en-GB',
      ...options,
    };
    const faults = [];
    const openPhone = async () => {
      const page = await (await browser.newContext(phone)).newPage();
      page.setDefaultTimeout(PATIENCE);
      page.on('pageerror', (error) => faults.push(error.stack));
      return page;
    };
    const page = await openPhone();
    const picture = async (title) => {
      await atRest(page);
      await page.screenshot({ path: `${pictures}/${name}, ${title}.png` });
    };

    try {
      await run({ page, service, picture, anotherPhone: openPhone });
      assert.deepEqual(faults, [], 'Nothing may be thrown in the page');
    } catch (error) {
      await picture('failed');
      console.error(faults.join('\n'));
      throw error;
    } finally {
      await browser.close();
      await service.close();
      app.close();
    }
  });

/**
 * Between two taps at the same place: of a double tap the app takes only the first, if that has led to another page. Nobody
 * reads a new page faster.
 */
export const readPage = () => wait(350);

/** Waits until this is so. */
export async function until(isSo, what) {
  for (const end = Date.now() + PATIENCE; !(await isSo()); ) {
    assert.ok(Date.now() < end, what);
    await wait(100);
  }
}

/** Waits until the page has not changed for some frames, however long they take. What moves all the time may go on. */
export const atRest = (page) =>
  page.evaluate(async () => {
    let still = 0;
    const note = () => {
      still = 0;
    };
    const observer = new MutationObserver(note);
    observer.observe(document, { attributes: true, characterData: true, childList: true, subtree: true });
    document.addEventListener('scroll', note, true);
    for (let frame = 0; still < 15 && frame < 120; frame += 1) {
      await new Promise(requestAnimationFrame);
      const moving = document.getAnimations().filter(({ effect }) => effect.getComputedTiming().endTime < Infinity);
      still = moving.length ? 0 : still + 1;
    }
    document.removeEventListener('scroll', note, true);
    observer.disconnect();
  });

/**
 * A real finger. The first steps are small on purpose: nested gestures begin after different distances, and one long
 * step passes all of them at once, so that the wrong one wins. The finger rests before it lifts: after a flick Chromium
 * gives no click for the next taps. It moves once more then, since speed is measured at the last move.
 */
export async function swipe(page, from, to) {
  const client = await page.context().newCDPSession(page);
  const length = Math.hypot(to.x - from.x, to.y - from.y);
  const send = (type, ...touchPoints) => client.send('Input.dispatchTouchEvent', { type, touchPoints });
  const at = (way) => ({
    x: from.x + ((to.x - from.x) * way) / length,
    y: from.y + ((to.y - from.y) * way) / length,
  });
  await send('touchStart', from);
  for (let way = 3; way < length; way += way < 24 ? 3 : length / 12) await send('touchMove', at(way));
  await send('touchMove', at(length - 1));
  await page.waitForTimeout(150);
  await send('touchMove', to);
  await send('touchEnd');
  await client.detach();
}
