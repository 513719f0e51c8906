import { itemRows, type ValueRow, type WorkoutItem, type WorkoutSetValue } from '@/modules/workouts';

import { gridResult } from './gridResult';
import { lastSetWeight, nextSet, suggestionsFor } from './rows';

const value = (valueName: string, placeholder: WorkoutSetValue['placeholder'] = null, more = {}): WorkoutSetValue => ({
  valueName,
  valueType: 'FLOAT',
  value: null,
  placeholder,
  ...more,
});
const itemOf = (sets: WorkoutSetValue[][], more: Partial<WorkoutItem> = {}) =>
  ({ type: 'L', tableData: sets.map((values, index) => ({ setId: index + 1, values })), ...more }) as WorkoutItem;

/** What is entered and not yet sent. */
const entered = (...rows: ValueRow[]) => ({ unsent: rows, rows });

test('"Confirm" suggests for what is empty, with the types of the item; a zero only beside a real load', () => {
  const item = itemOf([
    [value('primary1', 135), value('primary2', '0'), value('reps', 5, { value: 4 })],
    [value('primary1', 150), value('reps', 5), value('speed', 'fast'), value('target', 1, { readOnly: true })],
    [value('primary1', '0'), value('reps', null)],
  ]);
  expect(suggestionsFor(item, itemRows(item, [{ setId: 2, reps: '7,5' }]))).toEqual([
    { setId: 1, primary1: 135, primary2: '0' },
    { setId: 2, primary1: 150 },
  ]);
});

test('a changed set is sent when it has its required values or none at all, with all others but no mere sign', () => {
  const item = itemOf([[value('primary1'), value('reps')], [value('reps', null, { value: 8 })]], {
    requiredValuesForAutosave: ['reps'],
  });
  const first = { setId: 1, primary1: '.', reps: '5' };
  expect(gridResult(item, entered(first))).toEqual([
    { setId: 2, reps: 8 },
    { setId: 1, reps: '5' },
  ]);
  expect(gridResult(item, entered({ setId: 1, primary1: '80' }))).toBeUndefined();
  expect(gridResult({ ...item, requiredValuesForAutosave: ['primary1'] }, entered(first))).toBeUndefined();
  expect(gridResult({ ...item, requiredValuesForAutosave: [] }, entered({ setId: 1, primary1: '80' }))).toHaveLength(2);
  expect(gridResult(item, entered({ setId: 2, reps: '' }))).toEqual([{ setId: 2 }]);
});

test('the next set is the one that the service names, until it is done here', () => {
  const sets = [1, 2, 3].map((setId) => ({ setId, isActiveSet: setId === 2, values: [value('reps'), value('feel')] }));
  const item = itemOf([], { tableData: sets, requiredValuesForAutosave: ['reps'] });
  expect(nextSet(item, [])).toBe(2);
  expect(nextSet(item, [{ setId: 2, reps: '5' }])).toBe(1);
  expect(
    nextSet(
      item,
      [1, 2, 3].map((setId) => ({ setId, reps: 5 })),
    ),
  ).toBeUndefined();
  expect(nextSet({ ...item, tableData: sets.map((set) => ({ ...set, isActiveSet: false })) }, [])).toBeUndefined();
});

test('quick weights start from the suggestion, else from the set before', () => {
  const item = itemOf([[value('primary1')], [value('primary1')], [value('primary1', 100)]]);
  const rows = [{ setId: 1, primary1: '62,5' }];
  expect([2, 3].map((setId) => lastSetWeight(item, rows, setId))).toEqual(['62,5', '100']);
});
