import { authedClient, readAnswer } from '@/platform/http';
import { phone } from '@/platform/phone';
import { list } from '@/platform/schema';

import { startApp } from '../../../../../tests/unit/app';
import { addNewDeviceConnection } from '../operations';
import { type MetricId, MetricResultSample } from '../types';
import { syncHealthData } from './syncHealthData';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'this phone' }));

// A watch, as the two phones' libraries tell of it: one kilocalorie a minute, in samples of 25 minutes without a gap, and
// nights from 23:00 to 6:45, of which the phone hears at 7:30. It hears of the evening's steps at nine the next morning,
// when it has counted some itself.

const HOUR = 3_600_000;
const mockAt = (day: number, hour: number, minute = 0) => new Date(2027, 0, day, hour, minute);
const mockNights = () =>
  [14, 15, 16].flatMap((day) =>
    Date.now() < mockAt(day + 1, 7, 30).getTime() ? [] : [{ start: mockAt(day, 23), end: mockAt(day + 1, 6, 45) }],
  );
const mockSteps = (from: Date, to: Date) =>
  [14, 15, 16, 17]
    .flatMap((day) => [
      { at: mockAt(day, 6), steps: 100, heardAt: mockAt(day, 6) },
      { at: mockAt(day, 18), steps: 50, heardAt: mockAt(day + 1, 9) },
    ])
    .filter(({ at, heardAt }) => at >= from && at < to && heardAt.getTime() <= Date.now());

type Window = { date: { startDate: Date; endDate: Date } };
jest.mock('@kingstinct/react-native-healthkit', () => ({
  requestAuthorization: async () => true,
  queryQuantitySamples: async () => [],
  queryCategorySamples: async (_: string, { filter: { date } }: { filter: Window }) =>
    mockNights()
      .filter(({ start, end }) => end > date.startDate && start < date.endDate)
      .map(({ start, end }) => ({
        startDate: start,
        endDate: end,
        value: 3,
        sourceRevision: { source: { name: 'Watch', bundleIdentifier: 'watch' } },
      })),
  // Samples count that only reach into the window, with the part of each hour that they lie in.
  queryStatisticsCollectionForQuantity: async (
    id: string,
    _: unknown,
    anchor: Date,
    __: unknown,
    { filter: { date } }: { filter: Window },
  ) => {
    const sums = new Map<number, number>();
    if (id.endsWith('StepCount'))
      for (const { at, steps } of mockSteps(date.startDate, date.endDate)) sums.set(at.getTime(), steps);
    const first = id.endsWith('BasalEnergyBurned') ? mockAt(14, 0, 10).getTime() : Date.now();
    for (let start = first; start + 25 * 60_000 <= Date.now(); start += 25 * 60_000) {
      for (let minute = start; minute < start + 25 * 60_000; minute += 60_000) {
        const isIn = start + 25 * 60_000 > date.startDate.getTime() && start < date.endDate.getTime();
        const hour = anchor.getTime() + Math.floor((minute - anchor.getTime()) / 3_600_000) * 3_600_000;
        if (isIn) sums.set(hour, (sums.get(hour) ?? 0) + 1);
      }
    }
    return [...sums].map(([hour, quantity]) => ({
      startDate: new Date(hour),
      endDate: new Date(hour + 3_600_000),
      sumQuantity: { quantity, unit: 'kcal' },
    }));
  },
}));

type Request = { timeRangeFilter: { startTime: string; endTime: string } };
jest.mock('react-native-health-connect', () => ({
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: async () => 3,
  initialize: async () => true,
  getGrantedPermissions: async () => [{}],
  aggregateGroupByDuration: async () => [],
  // Time without records is filled up to the end of the window, also in the future.
  aggregateGroupByPeriod: async ({ timeRangeFilter }: Request) => {
    const end = new Date(timeRangeFilter.endTime);
    const days = [];
    for (let day = new Date(timeRangeFilter.startTime); day < end; day = mockAt(day.getDate() + 1, 0)) {
      const next = new Date(Math.min(mockAt(day.getDate() + 1, 0).getTime(), end.getTime()));
      days.push({
        startTime: `2027-01-${day.getDate()}T00:00`,
        result: {
          COUNT_TOTAL: mockSteps(day, next).reduce((total, { steps }) => total + steps, 0),
          ENERGY_TOTAL: { inKilocalories: (next.getTime() - day.getTime()) / 60_000 },
        },
      });
    }
    return days;
  },
  readRecords: async (_: string, { timeRangeFilter: { startTime, endTime } }: Request) => ({
    records: mockNights()
      .map(({ start, end }) => ({ startTime: start.toISOString(), endTime: end.toISOString(), stages: [] }))
      .filter((night) => night.startTime >= startTime && night.startTime < endTime),
  }),
}));

const stored = async (metricId: MetricId) =>
  readAnswer(
    list(MetricResultSample),
    await authedClient.get(`/me/metrics/${metricId}/results?pageSize=1000`),
  ).toReversed();

test('every night and step arrives, however late the watch tells of it, and no sync spoils what is stored', async () => {
  jest.setSystemTime(mockAt(14, 20));
  const app = await startApp('cara.finch@example.test');
  await app.store.dispatch(addNewDeviceConnection());
  const energy: MetricId = phone === 'ios' ? 4 : 5;
  for (const [day, hour] of [
    [14, 20],
    [15, 7],
    [15, 12],
    [16, 7],
    [16, 12],
    [17, 7],
    [17, 12],
  ] as const) {
    jest.setSystemTime(mockAt(day, hour, 5));
    await app.store.dispatch(syncHealthData());
    const ofDay = (await stored(energy)).filter(
      ({ startTimestamp }) => startTimestamp * 1000 >= mockAt(day, 0).getTime(),
    );
    const sum = ofDay.reduce((total, { value }) => total + value, 0);
    // The first begins at 0:10, and the last may not be over.
    expect(Math.abs(sum - (hour * 60 + 5))).toBeLessThan(35);
  }
  expect((await stored(2)).map(({ startTimestamp }) => new Date(startTimestamp * 1000))).toEqual(
    [14, 15, 16].map((day) => mockAt(day, 23)),
  );
  const steps = (day: number) => (one: MetricResultSample) =>
    new Date(one.startTimestamp * 1000).getDate() === day ? one.value : 0;
  const counts = await stored(3);
  expect([14, 15, 16, 17].map((day) => counts.map(steps(day)).reduce((total, value) => total + value))).toEqual([
    150, 150, 150, 100,
  ]);
  const past = (await stored(energy)).filter(
    ({ startTimestamp }) =>
      startTimestamp * 1000 >= mockAt(15, 0).getTime() && startTimestamp * 1000 < mockAt(17, 0).getTime(),
  );
  const length = phone === 'ios' ? HOUR : 24 * HOUR;
  expect(new Set(past.map(({ value }) => value))).toEqual(new Set([length / 60_000]));
});
