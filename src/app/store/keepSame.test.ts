import { keepSame } from './keepSame';

test('a record keeps what has not changed in it', () => {
  const older = { title: 'Legs', items: [{ id: 1, sets: [1, null] }, { id: 2 }], note: {} };
  expect(keepSame(older, structuredClone(older))).toBe(older);
  const newer = {
    title: 'Legs',
    items: [
      { id: 1, sets: [1, null] },
      { id: 2, isDone: true },
    ],
    note: [],
  };
  const kept = keepSame(older, structuredClone(newer));
  expect(kept).toEqual(newer);
  expect([kept.items[0] === older.items[0], kept.items[1] === older.items[1]]).toEqual([true, false]);
  expect(keepSame(older, { title: 'Legs' })).toEqual({ title: 'Legs' });

  const moved = keepSame(older, { items: [{ id: 9 }, { id: 2 }, { id: 1, sets: [1] }] });
  expect(moved).toEqual({ items: [{ id: 9 }, { id: 2 }, { id: 1, sets: [1] }] });
  expect(moved.items[1] === older.items[1]).toBe(true);
});
