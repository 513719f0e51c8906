import { searchChoices } from './choices';

const rows = [
  { id: 1, first: 'Ann', last: 'Lee' },
  { id: 2, name: 'Sprinters', first: 'Ann', last: 'Lee' },
  { id: 3, first: 'Annabel' },
  { id: 4 },
];

test.each([
  ['', [1, 2, 3, 4]],
  ['N L', [1]],
  [' ', [1]],
  ['ann', [1]],
  ['SPRINT', [2]],
])('the search "%s" finds %j', (text, ids) => {
  expect(searchChoices(rows, text).map(({ id }) => id)).toEqual(ids);
});
