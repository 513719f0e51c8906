import type { CachedRow, WorkoutItem, WorkoutSetValue } from '@/modules/workouts';

import { gridResult } from './gridResult';
import { lastSetWeight, nextSet, rowsOf, textAt, withSuggestions, withText } from './rows';

const value = (valueName: string, placeholder: WorkoutSetValue['placeholder'] = null, more = {}): WorkoutSetValue => ({
  valueName,
  valueType: 'FLOAT',
  value: null,
  placeholder,
  ...more,
});
const itemOf = (sets: WorkoutSetValue[][], more: Partial<WorkoutItem> = {}) =>
  ({ type: 'L', tableData: sets.map((values, index) => ({ setId: index + 1, values })), ...more }) as WorkoutItem;

test.each([
  ['a number', 'FLOAT', '1', '1,5', '1,5'],
  ['a minus in place of a number', 'INTEGER', '100', '-', ''],
  ['nothing', 'FLOAT', '1', '', ''],
  ['any text in a text column', 'TEXT', '', '-a,.', '-a,.'],
])('a cell takes %s', (_, valueType, before, typed, expected) => {
  const column = value('reps', null, { valueType });
  for (const others of [[], [{ setId: 1, primary1: 80 }]] as CachedRow[][]) {
    const rows = before ? withText(others, 1, column, before) : others;
    const after = withText(rows, 1, column, typed);
    expect(textAt(after, 1, 'reps')).toBe(expected);
    expect(textAt(after, 1, 'primary1')).toBe(others.length ? '80' : '');
  }
});

test('"Confirm" fills what is empty, with the types of the item; a zero only beside a real load', () => {
  const item = itemOf([
    [value('primary1', 135), value('primary2', '0'), value('reps', 5, { value: 4 })],
    [value('primary1', 150), value('reps', 5), value('speed', 'fast'), value('target', 1, { readOnly: true })],
    [value('primary1', '0'), value('reps', null)],
  ]);
  const typed = withText(rowsOf(item, undefined), 2, value('reps'), '7,5');
  expect(withSuggestions(item, typed)).toEqual([
    { setId: 1, primary1: 135, primary2: '0', reps: 4 },
    { setId: 2, primary1: 150, reps: '7,5' },
  ]);
});

test('a changed set with its required values sends all rows, but no mere decimal sign', () => {
  const item = itemOf([[value('primary1'), value('reps')], [value('reps')]], { requiredValuesForAutosave: ['reps'] });
  const inputs = [{ setId: 1, primary1: '.', reps: '5' }, { setId: 2 }];
  const sent = [{ setId: 1, reps: '5' }, { setId: 2 }];
  expect(gridResult(item, { inputs, changed: [1, 2] })).toEqual(sent);
  expect(gridResult(item, { inputs, changed: [2] })).toBeUndefined();
  expect(gridResult({ ...item, requiredValuesForAutosave: ['primary1'] }, { inputs, changed: [1] })).toBeUndefined();
  expect(gridResult({ ...item, requiredValuesForAutosave: [] }, { inputs, changed: [2] })).toEqual(sent);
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
