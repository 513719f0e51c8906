// How long a key press keeps the browser busy in a large grid of sets, and what it draws anew:
// `npm test -- web && node --import tsx --test tests/browser/gridSpeed.mjs`
import assert from 'node:assert/strict';

import { journey } from './journey.mjs';
import { signIn } from './signIn.mjs';
import { FRAME, slowDown, timeKeys } from './speed.mjs';

const SETS = 20;
const COLUMNS = ['WEIGHT', 'REPS', 'TEMPO', 'POWER', 'SPEED', 'HEIGHT'];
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
  for (const [slowedBy, limit] of [
    [1, FRAME],
    [4, 3 * FRAME],
  ]) {
    const client = await slowDown(page, slowedBy);
    const cell = page.getByLabel(`Set ${5 * slowedBy} REPS`);
    await cell.tap();
    await page.waitForTimeout(1000);
    await page.evaluate(() => globalThis.redrawnInputs.clear());
    const { middle, worst } = await timeKeys(page, client, KEYS, async (key) => {
      await page.keyboard.press(key === '.' && (await cell.inputValue()).includes('.') ? 'Backspace' : key);
    });
    const redrawn = await page.evaluate(() => [...globalThis.redrawnInputs]);
    const inputs = [...redrawn].join(', ');
    console.log(
      `slowed ${slowedBy} times: ${middle.toFixed(1)} ms a key, 95 % below ${worst.toFixed(1)} ms; redrawn: ${inputs}`,
    );
    // On a busy machine a few are always late.
    assert.ok(middle <= limit, `A key press may take ${limit} ms`);
    assert.deepEqual(redrawn, [`Set ${5 * slowedBy} REPS`]);
  }
});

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
