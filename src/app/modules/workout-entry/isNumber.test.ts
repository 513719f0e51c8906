import { isNumber } from './isNumber';

test.each([
  ['1.5', true],
  ['1,5', true],
  ['-2', true],
  [0, true],
  ['1.000,5', true],
  ['1,5,5', false],
  ['5 kg', false],
  ['heavy', false],
  ['', false],
  [' ', false],
  [null, false],
  [undefined, false],
  [Number.POSITIVE_INFINITY, false],
])('%p is a number: %p', (value, expected) => {
  expect(isNumber(value)).toBe(expected);
});
