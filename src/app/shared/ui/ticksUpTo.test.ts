import { ticksUpTo } from './ticksUpTo';

test.each([
  [10, [0, 2, 4, 6, 8, 10]],
  [231.25, [0, 50, 100, 150, 200]],
  [256.25, [0, 50, 100, 150, 200, 250]],
  [1, [0, 0.2, 0.4, 0.6, 0.8, 1]],
  [0.3, [0, 0.1, 0.2, 0.3]],
])('a scale up to %d', (highest, ticks) => expect(ticksUpTo(highest)).toEqual(ticks));
