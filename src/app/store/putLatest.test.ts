import { putLatest } from './putLatest';

test('the hundred that were loaded last stay', () => {
  const held: Record<string, number> = {};
  const put = (day: number) => putLatest(held, `12 day ${day}`, day);
  for (let day = 1; day <= 100; day += 1) put(day);
  put(1);
  put(101);
  const days = Object.values(held);
  expect(days).toHaveLength(100);
  expect([days.includes(1), days.includes(2), days.includes(101)]).toEqual([true, false, true]);
});
