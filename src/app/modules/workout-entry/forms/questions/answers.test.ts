import type { ValueRow, WorkoutItem, WorkoutQuestion } from '@/modules/workouts';

import { numberInRange, questionsResult, totalOf, typedInRange } from './answers';

const range = (minRangeValue: number, maxRangeValue: number, id = 1) =>
  ({ id, inputType: 'RANGE', minRangeValue, maxRangeValue }) as WorkoutQuestion;

test.each([
  ['15', [1, 10], 10, 10],
  ['7', [1, 10], 7, 7],
  ['', [1, 10], '', 1],
  ['1', [5, 20], '1', 5],
  ['0', [0, 10], 0, 0],
  ['007x', [0, 10], 7, 7],
  ['x', [3, 10], '', 3],
  ['-', [-5, 5], '-', -5],
  ['-2', [-5, 5], -2, -2],
])('%j in a range of %j shows as %j while it is typed, and is %j when it is left', (text, [min, max], typed, left) => {
  const question = range(min as number, max as number);
  expect(typedInRange(question, text)).toBe(typed);
  expect(numberInRange(question, typedInRange(question, text))).toBe(left);
});

const choices = [
  { id: 5, value: 1, displayValue: 'Fresh', numericalWeight: 3 },
  { id: 6, value: 2, displayValue: 'Sore', numericalWeight: 0 },
];
const item = {
  questions: [
    range(0, 10),
    { id: 2, inputType: 'MULTIPLE-CHOICE', choices, response: choices[0] },
    { id: 3, inputType: 'YES-NO', choices, value: 5, response: choices[0] },
    { id: 4, inputType: 'TEXT', choices: [], value: '12' },
  ],
} as WorkoutItem;
const answers = (...values: (string | number | null)[]): ValueRow[] =>
  values.map((value, index) => ({ questionId: index + 1, value }));

test.each([
  ['the saved answers', undefined, 0 + 3 + 3 + 12],
  ['what was entered in their place', answers(7, 6, null, 'none'), 7],
  ['an emptied number', answers('', 5, 5, ''), 6],
])('the total of %s', (_, entered, total) => expect(totalOf(item, entered)).toBe(total));

test('what has changed is sent in the order of the changes, and an answer taken back as an empty text', () => {
  const sent = (rows: ValueRow[]) => questionsResult(item, { unsent: rows, rows });
  expect(sent(answers('', null, 6, '').reverse())).toEqual([
    { questionId: 4, value: '' },
    { questionId: 3, value: 6 },
    { questionId: 2, value: '' },
    { questionId: 1, value: 0 },
  ]);
});
