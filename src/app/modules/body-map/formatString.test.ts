import { formatString } from './formatString';

test.each([
  ['abs-lower', 'Abs Lower'],
  ['quadriceps-left', 'Quadriceps Left'],
  ['IT-band', 'IT Band'],
  ['', undefined],
  [undefined, undefined],
])('%p reads %p', (text, expected) => {
  expect(formatString(text)).toBe(expected);
});
