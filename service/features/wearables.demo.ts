import type { ExertionScore, MetricId, MetricResultSample } from '@/modules/wearables/types';
import type { Day } from '@/shared/types';

import { dayOf, hoursBefore, unix } from '../dates';
import { homeTimeZone } from './people.demo';

export type StoredSample = MetricResultSample & { userId: number };

/** One sample an hour: heart rate, resting energy and its like all day, sleep by night, steps by day. */
const hourly: [MetricId, value: (hour: number) => number][] = [
  [1, (hour) => (hour < 7 ? 52 : 68 + (hour % 5) * 3)],
  [2, (hour) => (hour < 7 ? 1 : 0)],
  [3, (hour) => (hour < 7 ? 0 : 300 + (hour % 4) * 250)],
  [4, () => 65],
  [5, (hour) => (hour < 7 ? 0 : 10 + (hour % 4) * 15)],
  [6, (hour) => 55 + (hour % 3) * 4],
];

export const demoSamples = (now: Date): StoredSample[] =>
  Array.from({ length: 8 * 24 }, (_, hours) => hoursBefore(now, hours)).flatMap((end, index) =>
    hourly.flatMap(([id, valueAt], place) => {
      const value = valueAt(end.getHours());
      const sample = {
        id: index * hourly.length + place + 1,
        userId: 12,
        value,
        startTimestamp: unix(hoursBefore(end, 1)),
        endTimestamp: unix(end),
        metric: { id },
      };
      return value ? sample : [];
    }),
  );

export const demoExertion = (now: Date): (ExertionScore & { userId: number; date: Day })[] =>
  Array.from({ length: 30 }, (_, days) => days)
    .filter((days) => days % 6 !== 4)
    .map((days) => ({
      userId: 12,
      date: dayOf(hoursBefore(now, days * 24), homeTimeZone),
      score: 3 + ((days * 7) % 50) / 10,
      ...(days === 0 && { alertText: 'You have trained hard this week. Sleep well tonight.', alertType: 0 }),
    }));
