// For the benchmarks, `…Speed.mjs`. They are no checks: `npm test -- web && node --import tsx --test tests/browser/gridSpeed.mjs`

/** Milliseconds of a frame. */
export const FRAME = 16;

/** The page as on a phone that is so many times slower than this machine. */
export async function slowDown(page, rate) {
  const client = await page.context().newCDPSession(page);
  await client.send('Performance.enable');
  await client.send('Emulation.setCPUThrottlingRate', { rate });
  return client;
}

/** Milliseconds of script so far. */
async function busyTime(client) {
  const { metrics } = await client.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ScriptDuration').value;
}

/** How long each of the keys keeps the browser busy: half of them no longer than `middle`, 95 % no longer than `worst`. */
export async function timeKeys(page, client, keys, press = (key) => page.keyboard.press(key)) {
  const times = [];
  for (const key of keys) {
    const before = await busyTime(client);
    await press(key);
    await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
    times.push((await busyTime(client)) - before);
  }
  times.sort((a, b) => a - b);
  const [middle, worst] = [0.5, 0.95].map((part) => times[Math.floor(part * times.length)]);
  return { middle, worst };
}

/** Milliseconds from the arrival of an answer until its first row can be seen. */
export const timeToShow = (page, urlPart, text, act) => timeFromAnswer(page, urlPart, isShown, text, act);

/** By the page's own clock. It asks `isDone(about)` before each frame. */
export async function timeFromAnswer(page, urlPart, isDone, about, act) {
  const done = frameOf(page, isDone, about);
  await act();
  const doneAt = await done;
  const answeredAt = await page.evaluate(
    (part) => performance.getEntriesByType('resource').findLast(({ name }) => name.includes(part)).responseEnd,
    urlPart,
  );
  return Math.round(doneAt - answeredAt);
}

/** Milliseconds from a touch until `isDone(about)`. */
export async function timeFromTouch(page, isDone, about, touch) {
  const touched = page.evaluate(
    () =>
      new Promise((tell) =>
        document.addEventListener('pointerdown', (event) => tell(event.timeStamp), { once: true, capture: true }),
      ),
  );
  const done = frameOf(page, isDone, about);
  await touch();
  return Math.round((await done) - (await touched));
}

const frameOf = (page, isDone, about) =>
  page.evaluate(
    ([source, words]) =>
      new Promise((tell) => {
        performance.setResourceTimingBufferSize(1000);
        const check = new Function(`return ${source}`)();
        const look = () => (check(words) ? tell(performance.now()) : requestAnimationFrame(look));
        look();
      }),
    [String(isDone), about],
  );

/** Runs in the page. */
export function isShown(words) {
  const found = document.evaluate(`//*[text()[contains(., "${words}")]]`, document, null, 7);
  for (let at = 0; at < found.snapshotLength; at += 1) {
    if (found.snapshotItem(at).checkVisibility({ opacityProperty: true, visibilityProperty: true })) return true;
  }
  return false;
}

/** Scrolls down and tells the most points of the view that stood blank, where rows have the given selector. */
export async function worstBlank(page, selector, { distance = 20_000, speed = 3000 } = {}) {
  return page.evaluate(
    async ([rows, way, pointsPerSecond]) => {
      const first = document.querySelector(rows);
      let scroller = first.parentElement;
      while (scroller.scrollHeight <= scroller.clientHeight + 1 || getComputedStyle(scroller).overflowY === 'visible') {
        scroller = scroller.parentElement;
      }
      const { top, bottom } = scroller.getBoundingClientRect();
      const start = performance.now();
      const from = scroller.scrollTop;
      let worst = 0;
      while (scroller.scrollTop < from + way) {
        const now = from + ((performance.now() - start) / 1000) * pointsPerSecond;
        scroller.scrollTop = now;
        await new Promise((done) => requestAnimationFrame(() => setTimeout(done)));
        let end = top;
        const boxes = [...document.querySelectorAll(rows)].map((row) => row.getBoundingClientRect());
        for (const box of boxes.sort((a, b) => a.top - b.top)) {
          if (box.bottom < top || box.top > bottom) continue;
          worst = Math.max(worst, Math.min(box.top, bottom) - end - 40);
          end = Math.max(end, box.bottom);
        }
        worst = Math.max(worst, bottom - end - 40);
        if (scroller.scrollTop + scroller.clientHeight >= scroller.scrollHeight - 2) break;
      }
      return Math.round(worst);
    },
    [selector, distance, speed],
  );
}
