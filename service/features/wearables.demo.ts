import type { ExertionScore, MetricId, MetricResultSample } from '@/modules/wearables/types';
import type { Day } from '@/shared/types';

import { dayOf, hoursBefore, unix } from '../dates';
import { homeTimeZone } from './people.demo';

export type StoredSample = MetricResultSample & {
  metric: { id: MetricId };
  userId: number;
  /** The app or device that has measured. */
  source?: string;
};

/** One sample an hour: resting energy and its like all day, steps by day. */
const hourly: [MetricId, value: (hour: number) => number][] = [
  [1, (hour) => (hour < 7 ? 52 : 68 + (hour % 5) * 3)],
  [3, (hour) => (hour < 7 ? 0 : 200.4 + (hour % 4) * 100.2)],
  [4, () => 65.318],
  [5, (hour) => (hour < 7 ? 0 : 1.274999999999995 + (hour % 4) * 15)],
  [6, (hour) => 55.0742 + (hour % 3) * 4],
];

/** Of each night, in minutes from midnight: asleep from the first, awake from the second, and so on. As the browser has it. */
const NIGHT = [-64, 25, 31, 118, 121, 203, 212, 305, 309, 409];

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
  const nights = Array.from({ length: DAYS }, (_, days) => days).flatMap((days) => {
    const day = new Date(midnight);
    day.setDate(day.getDate() - days);
    const times = NIGHT.map((minutes) => new Date(new Date(day).setMinutes(minutes)));
    return times.slice(1).map((end, place) => sample(2, place % 2 ? 0 : 1, times[place] as Date, end));
  });
  const heartRates = Array.from({ length: HEART_RATES_TODAY }, (_, place) => {
    const at = new Date(midnight + ((now.getTime() - midnight) * (place + 1)) / HEART_RATES_TODAY);
    return sample(1, 58 + ((place * 7) % 40), at, at);
  });
  return [...byHour, ...nights.filter(({ endTimestamp }) => endTimestamp <= unix(now)), ...heartRates].map(
    (one, index) => ({ ...one, id: index + 1 }),
  );
}

export const demoExertion = (now: Date): (ExertionScore & { userId: number; date: Day })[] =>
  Array.from({ length: 30 }, (_, days) => days)
    .filter((days) => days % 6 !== 4)
    .map((days) => ({
      userId: 12,
      date: dayOf(hoursBefore(now, days * 24), homeTimeZone),
      alertText: undefined,
      alertType: undefined,
      externalUrl: undefined,
      score: 3 + ((days * 7) % 50) / 10,
      ...(days === 0 && {
        alertText: 'You have trained hard this week. Sleep well tonight.',
        alertType: 0,
        externalUrl: '/help/exertion',
      }),
    }));
