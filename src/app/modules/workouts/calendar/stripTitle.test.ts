import { stripTitle } from './stripTitle';

test.each([
  ['2026-03-03', '2026-03-10', 'March 2026'],
  ['2026-09-24', '2026-10-01', 'September / October 2026'],
  ['2026-12-25', '2027-01-01', 'Dec. 2026 / Jan. 2027'],
])('the week strip names the months of %s and %s', (first, last, title) => {
  expect(stripTitle(first, last)).toBe(title);
});
