import { waitFor } from '@testing-library/react-native';

import { onNewSamples, readings, requestHealthAccess } from './healthSource';
import { phone } from './phone';

const at = (day: number, hour: number, minute = 0) => new Date(2027, 0, day, hour, minute);
const source = { name: "Ann's watch", bundleIdentifier: 'watch.1' };

const mockListeners = new Map<string, () => void>();
const mockWaking = new Set<string>();
const mockApple = {
  UpdateFrequency: { hourly: 2 },
  // It forgets who has subscribed.
  configureBackgroundTypes: async (types: string[]) => {
    mockListeners.clear();
    for (const type of types) mockWaking.add(type);
  },
  clearBackgroundTypes: async () => mockListeners.clear(),
  disableAllBackgroundDelivery: async () => mockWaking.clear(),
  subscribeToChanges: (type: string, listener: () => void) => {
    mockListeners.set(type, listener);
    return { remove: () => mockListeners.delete(type) };
  },
  requestAuthorization: jest.fn(async () => true),
  queryStatisticsCollectionForQuantity: jest.fn(async (..._: unknown[]) => [
    { startDate: at(15, 8), endDate: at(15, 9), sumQuantity: { quantity: 640 } },
    { startDate: at(15, 9), endDate: at(15, 10) },
  ]),
  queryQuantitySamples: jest.fn(async (..._: unknown[]) => [
    { startDate: at(15, 8), endDate: at(15, 8), quantity: 61, sourceRevision: { source } },
  ]),
  queryCategorySamples: jest.fn(async (..._: unknown[]) =>
    [0, 1, 2, 3, 4, 5].map((value) => ({
      startDate: at(15, value),
      endDate: at(15, value + 1),
      value,
      sourceRevision: { source },
    })),
  ),
};
jest.mock('@kingstinct/react-native-healthkit', () => mockApple);

type Request = { timeRangeFilter: { startTime: string; endTime: string } };
const mockAndroid = {
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: jest.fn(async () => 3),
  initialize: async () => true,
  getGrantedPermissions: jest.fn(async () => [] as object[]),
  requestPermission: jest.fn(async (..._: unknown[]) => [] as object[]),
  aggregateGroupByPeriod: jest.fn(async (_: Request) => [
    { startTime: '2027-01-14T00:00', result: { COUNT_TOTAL: 0, ENERGY_TOTAL: { inKilocalories: 0 } } },
    { startTime: '2027-01-15T00:00', result: { COUNT_TOTAL: 7000, ENERGY_TOTAL: { inKilocalories: 2100 } } },
  ]),
  aggregateGroupByDuration: jest.fn(async ({ timeRangeFilter: { startTime } }: Request) => [
    { startTime, result: { BPM_AVG: 61, MEASUREMENTS_COUNT: 12 } },
    { startTime, result: { BPM_AVG: 0, MEASUREMENTS_COUNT: 0 } },
  ]),
  readRecords: jest.fn(async (..._: unknown[]) => {
    const stage = (hour: number, kind: number) => ({
      startTime: at(15, hour).toISOString(),
      endTime: at(15, hour + 1).toISOString(),
      stage: kind,
    });
    const night = { metadata: { dataOrigin: 'watch.1' } };
    return {
      records: [
        { ...night, startTime: at(14, 1).toISOString(), endTime: at(14, 7).toISOString() },
        { ...night, stages: [0, 1, 2, 3, 4, 5, 6].map((kind) => stage(kind, kind)) },
      ],
    };
  }),
};
jest.mock('react-native-health-connect', () => mockAndroid);

const read = async (metric: number, from: Date, to: Date) =>
  (await readings.find(([id]) => id === metric)?.[1](from, to))?.map(({ start, end, value }) => [start, end, value]);

if (phone === 'ios') {
  test('HealthKit gives sums by the hour, and all samples in the units of the service', async () => {
    const [from, to] = [at(15, 0), at(15, 9, 30)];
    expect(await read(3, from, to)).toEqual([[at(15, 8), at(15, 9), 640]]);
    expect(await read(1, from, to)).toEqual([[at(15, 8), at(15, 8), 61]]);
    await read(6, from, to);
    const all = { filter: { date: { startDate: from, endDate: to } }, limit: 0, ascending: true };
    expect(mockApple.queryQuantitySamples.mock.calls.map(([, options]) => options)).toEqual([
      { ...all, unit: 'count/min' },
      { ...all, unit: 'ms' },
    ]);
    expect((await read(2, from, to))?.map(([, , value]) => value)).toEqual([0, 1, 0, 1, 1, 1]);
  });

  test('HealthKit tells of new samples, and wakes the app for them, until that is taken back', async () => {
    const listener = jest.fn();
    const stop = onNewSamples(listener);
    await waitFor(() => expect(mockListeners.size).toBe(6));
    for (const tell of mockListeners.values()) tell();
    expect(listener).toHaveBeenCalledTimes(6);
    expect(mockWaking.size).toBe(6);
    stop();
    await waitFor(() => expect(mockWaking.size).toBe(0));
    expect(mockListeners.size).toBe(0);
  });
} else {
  test('Health Connect gives whole days and minutes, and the stages asleep', async () => {
    const [from, to] = [at(14, 9), at(15, 9, 30)];
    const day = [at(15, 0), new Date(2027, 0, 15, 23, 59, 59)];
    expect(await read(3, from, to)).toEqual([[...day, 7000]]);
    expect(await read(5, from, to)).toEqual([[...day, 2100]]);
    expect(mockAndroid.aggregateGroupByPeriod).toHaveBeenCalledWith(
      expect.objectContaining({
        timeRangeFilter: { operator: 'between', startTime: at(14, 0).toISOString(), endTime: to.toISOString() },
      }),
    );
    // The night before the window is over; awake and out of bed don't count.
    expect((await read(2, from, to))?.map(([start]) => (start as Date).getHours())).toEqual([2, 4, 5, 6]);
  });

  test('Health Connect is never asked for more minutes than it answers with', async () => {
    const heartRates = await read(1, new Date(2027, 0, 1, 9, 0, 20), at(8, 9, 30));
    expect(heartRates?.[0]).toEqual([at(1, 9, 1), new Date(2027, 0, 1, 9, 1, 59), 61]);
    const minutes = mockAndroid.aggregateGroupByDuration.mock.calls.map(
      ([{ timeRangeFilter }]) => (Date.parse(timeRangeFilter.endTime) - Date.parse(timeRangeFilter.startTime)) / 60_000,
    );
    expect(minutes).toEqual([5000, 5000, 109]);
  });

  test.each([
    ['says no', 3, [], [], 'refused', 4],
    ['agrees to a part', 3, [], ['Steps'], 'given', 4],
    ['has agreed to a part', 3, ['Steps'], [], 'given', 0],
    ['has agreed to a part, and connects anew', 3, ['Steps'], [], 'given', 3],
    ['has no Health Connect', 2, [], [], 'not installed', 0],
  ])('a user who %s', async (name, status, allowed, answer, access, asked) => {
    const granted = allowed.map((recordType) => ({ recordType }));
    mockAndroid.getSdkStatus.mockResolvedValue(status);
    mockAndroid.getGrantedPermissions.mockImplementation(async () => [...granted]);
    mockAndroid.requestPermission.mockImplementation(async () => {
      granted.push(...answer.map((recordType) => ({ recordType })));
      return [];
    });
    expect(await requestHealthAccess({ asksForRest: name.includes('anew') })).toBe(access);
    expect(mockAndroid.requestPermission.mock.calls.flat(2)).toHaveLength(asked);
  });
}
