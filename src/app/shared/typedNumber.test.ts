import { plus, typedInto } from './typedNumber';

test.each([
  ['FLOAT', '1,5', '1,5'],
  ['INTEGER', '.', '.'],
  ['FLOAT', '1,5.', '1,5'],
  ['FLOAT', '1.5.2,', '1.52'],
  ['FLOAT', '62,5.', '62,5'],
  ['FLOAT', '1,234.5', '1234.5'],
  ['FLOAT', '1.234.567,5', '1234567,5'],
  ['FLOAT', '0,125.', '0,125'],
  ['INTEGER', '12a', '12'],
  ['INTEGER', '-80', '80'],
  ['FLOAT', '', ''],
  ['FLOAT', '٨٢٫٥', '82.5'],
  ['INTEGER', '۱۲', '12'],
  ['TEXT', '-a,.', '-a,.'],
])('a column of type %s takes %j as %j', (valueType, typed, taken) =>
  expect(typedInto({ valueType }, typed)).toBe(taken),
);

test('a sum is written as the number was', () => {
  expect([plus('62,5', 5), plus('60', 2.5), plus('0.1', 0.2), plus('band', 5)]).toEqual([
    '67,5',
    '62.5',
    '0.3',
    'band',
  ]);
});
