import type { WorkoutItem } from '../types';
import { isFilled } from './isFilled';
import type { ValueRow } from './itemRows';

const set = (setId: number, ...valueNames: string[]) => ({
  setId,
  values: valueNames.map((valueName) => ({ valueName })),
});
const sets = { type: 'L', formType: 'Sets', tableData: [set(1, 'primary1', 'reps'), set(2, 'reps')] };
const questions = { type: 'X', formType: 'Questions' };
const survey = { type: 'S', formType: 'Sets' };

test.each<[string, object, ValueRow[], boolean]>([
  ['nothing entered', { ...sets, tableData: [] }, [], false],
  ['an item without sets', { ...sets, tableData: [] }, [{ setId: 1 }], true],
  [
    'every value of every set',
    sets,
    [
      { setId: 1, primary1: 0, reps: '5' },
      { setId: 2, reps: 5 },
    ],
    true,
  ],
  [
    'a value missing',
    sets,
    [
      { setId: 1, reps: 5 },
      { setId: 2, reps: 5 },
    ],
    false,
  ],
  ['a set missing', sets, [{ setId: 1, primary1: 80, reps: 5 }], false],
  [
    'the later entry for a set counts',
    sets,
    [
      { setId: 2, reps: 5 },
      { setId: 1, primary1: 1, reps: 5 },
      { setId: 2, reps: '' },
    ],
    false,
  ],
  ['an answer of 0', questions, [{ questionId: 1, value: 0 }], true],
  [
    'an emptied answer',
    questions,
    [
      { questionId: 1, value: 3 },
      { questionId: 2, value: '' },
    ],
    false,
  ],
  ['a survey by its type', survey, [{ questionId: 1, value: null }], false],
])('%s', (_, item, rows, expected) => {
  expect(isFilled(item as WorkoutItem, rows)).toBe(expected);
});
