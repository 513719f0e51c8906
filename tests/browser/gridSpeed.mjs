// How long a key press keeps the browser busy in a large grid of sets, and what it draws anew:
// `npm test -- web && node --import tsx --test tests/browser/gridSpeed.mjs`
import assert from 'node:assert/strict';

import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';

const SETS = 20;
const COLUMNS = ['WEIGHT', 'REPS', 'TEMPO', 'POWER', 'SPEED', 'HEIGHT'];
const FRAME = 16;
const KEYS = '10512.5'.repeat(6);

const item = {
  id: 1,
  assignedId: 1,
  type: 'L',
  formType: 'Table',
  typeDescription: 'Lift',
  icon: 'lift',
  title: 'Twenty sets',
  fullyCompleted: false,
  requiredValuesForAutosave: ['WEIGHT'],
  tableHeaders: COLUMNS.map((valueDescription) => ({ valueDescription })),
  tableData: Array.from({ length: SETS }, (_, index) => ({
    setId: index + 1,
    isActiveSet: index === 0,
    values: COLUMNS.map((valueName) => ({ valueName, valueType: 'FLOAT', value: null, placeholder: 100 })),
  })),
};

journey('Speed of a grid of 20 sets by 6 columns', async ({ page, service }) => {
  service.addRule({
    path: '/me/accounts/*/workouts/2*',
    times: 0,
    status: 200,
    body: { title: 'A', workoutItems: [item] },
  });
  await page.addInitScript(countRedrawnInputs);
  await page.goto('/');
  await signIn(page, 'ann.lee@example.test');
  await page.getByRole('tab', { name: 'Workouts' }).tap();
  await page.getByText('Welcome, Ann').waitFor({ state: 'hidden' });
  await page.getByRole('button', { name: /^Twenty sets/ }).tap();
  const client = await page.context().newCDPSession(page);
  await client.send('Performance.enable');

  for (const [slowedBy, limit] of [
    [1, FRAME],
    [4, 3 * FRAME],
  ]) {
    await client.send('Emulation.setCPUThrottlingRate', { rate: slowedBy });
    const cell = page.getByLabel(`Set ${5 * slowedBy} REPS`);
    await cell.tap();
    await page.waitForTimeout(1000);
    const times = [];
    const redrawn = new Set();
    for (const key of KEYS) {
      await page.evaluate(() => globalThis.redrawnInputs.clear());
      const before = await busyTime(client);
      await page.keyboard.press(key === '.' && (await cell.inputValue()).includes('.') ? 'Backspace' : key);
      await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
      times.push((await busyTime(client)) - before);
      for (const label of await page.evaluate(() => [...globalThis.redrawnInputs])) redrawn.add(label);
    }
    times.sort((a, b) => a - b);
    const [middle, worst] = [0.5, 0.95].map((part) => times[Math.floor(part * times.length)]);
    const inputs = [...redrawn].join(', ');
    console.log(
      `slowed ${slowedBy} times: ${middle.toFixed(1)} ms a key, 95 % below ${worst.toFixed(1)} ms; redrawn: ${inputs}`,
    );
    // On a busy machine a few are always late.
    assert.ok(middle <= limit, `A key press may take ${limit} ms`);
    assert.deepEqual([...redrawn], [`Set ${5 * slowedBy} REPS`]);
  }
});

/** Milliseconds of script so far. */
async function busyTime(client) {
  const { metrics } = await client.send('Performance.getMetrics');
  return 1000 * metrics.find(({ name }) => name === 'ScriptDuration').value;
}

/** In the page: React tells its developer tools what it draws, also in a production build. */
function countRedrawnInputs() {
  const redrawn = new Set();
  globalThis.redrawnInputs = redrawn;
  const visit = (now, before) => {
    const label = now.memoizedProps?.['aria-label'];
    if (now.flags & 1 && typeof now.type !== 'string' && /^Set \d+ /.test(label)) redrawn.add(label);
    if (now.child === before?.child) return;
    for (let child = now.child; child; child = child.sibling)
      if (child !== child.alternate) visit(child, child.alternate);
  };
  globalThis.__REACT_DEVTOOLS_GLOBAL_HOOK__ = {
    supportsFiber: true,
    renderers: new Map(),
    inject: () => 1,
    onCommitFiberUnmount() {},
    onPostCommitFiberRoot() {},
    onCommitFiberRoot: (_, { current }) => visit(current, current.alternate),
  };
}
