import type { WorkoutItem } from '@/modules/workouts';

import { columnWidths } from './columns';

const widths = (room: number, ...heads: string[]) =>
  columnWidths(
    {
      tableHeaders: heads.map((valueDescription) => ({ valueDescription })),
      tableData: [{ setId: 1, values: heads.map((head) => ({ valueType: head === 'NOTES' ? 'TEXT' : 'FLOAT' })) }],
    } as WorkoutItem,
    room,
  );

test('columns share the room; one gets more for a long word in its head or for texts', () => {
  expect(widths(286, 'WEIGHT', 'REPS')).toEqual([135, 135]);
  expect(widths(600, 'WEIGHT')).toEqual([140]);
  expect(widths(256, 'EXERCISE', 'DISTANCE', 'TIME')).toEqual([77, 79, 76]);
  expect(widths(300, 'WEIGHT', 'NOTES')).toEqual([124, 160]);
});

test('where they do not fit, the edge cuts a column in the middle', () => {
  for (const heads of [
    ['WEIGHT', 'REPS', 'TEMPO', 'POWER', 'SPEED'],
    ['RESISTANCE', 'REPETITIONS', 'NOTES'],
    ['NOTES', 'NOTES', 'NOTES'],
  ]) {
    const all = widths(256, ...heads);
    const edges = all.map((_, column) => all.slice(0, column).reduce((left, width) => left + width + 8, 0));
    const cut = edges.findLastIndex((left) => left < 256);
    expect((256 - (edges[cut] ?? 0)) / (all[cut] ?? 0)).toBeCloseTo(0.6, 1);
  }
});
