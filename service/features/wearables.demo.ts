import type { ExertionScore, MetricId, MetricResultSample } from '@/modules/wearables/types';
import type { Day } from '@/shared/types';

import { dayOf, hoursBefore, unix } from '../dates';
import { homeTimeZone } from './people.demo';

export type StoredSample = MetricResultSample & {
  userId: number;
  /** The app or device that has measured. */
  source?: string;
};

/** One sample an hour: resting energy and its like all day, sleep by night, steps by day. */
const hourly: [MetricId, value: (hour: number) => number][] = [
  [1, (hour) => (hour < 7 ? 52 : 68 + (hour % 5) * 3)],
  [2, (hour) => (hour < 7 ? 1 : 0)],
  [3, (hour) => (hour < 7 ? 0 : 300 + (hour % 4) * 250)],
  [4, () => 65],
  [5, (hour) => (hour < 7 ? 0 : 10 + (hour % 4) * 15)],
  [6, (hour) => 55 + (hour % 3) * 4],
];

const DAYS = 8;
const HEART_RATES_TODAY = 60;

/** What Ann's phone has measured: the browser, which goes on from here. */
export function demoSamples(now: Date): StoredSample[] {
  const midnight = new Date(now).setHours(0, 0, 0, 0);
  const thisHour = new Date(now).setMinutes(0, 0, 0);
  const sample = (id: MetricId, value: number, start: Date, end: Date): Omit<StoredSample, 'id'> => ({
    userId: 12,
    value,
    startTimestamp: unix(start),
    endTimestamp: unix(end),
    metric: { id },
    // Steps and energy are told without it.
    source: [1, 2, 6].includes(id) ? 'Browser' : undefined,
  });
  const byHour = Array.from({ length: DAYS * 24 }, (_, hours) => hoursBefore(new Date(thisHour), hours + 1)).flatMap(
    (start) =>
      hourly.flatMap(([id, valueAt]) => {
        const value = valueAt(start.getHours());
        const isCounted = value && !(id === 1 && start.getTime() >= midnight);
        return isCounted ? sample(id, value, start, hoursBefore(start, -1)) : [];
      }),
  );
  const heartRates = Array.from({ length: HEART_RATES_TODAY }, (_, place) => {
    const at = new Date(midnight + ((now.getTime() - midnight) * (place + 1)) / HEART_RATES_TODAY);
    return sample(1, 58 + ((place * 7) % 40), at, at);
  });
  return [...byHour, ...heartRates].map((one, index) => ({ ...one, id: index + 1 }));
}

export const demoExertion = (now: Date): (ExertionScore & { userId: number; date: Day })[] =>
  Array.from({ length: 30 }, (_, days) => days)
    .filter((days) => days % 6 !== 4)
    .map((days) => ({
      userId: 12,
      date: dayOf(hoursBefore(now, days * 24), homeTimeZone),
      score: 3 + ((days * 7) % 50) / 10,
      ...(days === 0 && {
        alertText: 'You have trained hard this week. Sleep well tonight.',
        alertType: 0,
        externalUrl: '/help/exertion',
      }),
    }));
