import { Linking } from 'react-native';
import type { AggregateResult, AggregateResultRecordType, RecordType } from 'react-native-health-connect';

import type { HealthAccess, Measured, Readings } from './healthSource.types';
import { midnight, momentAt } from './wallClock';

// Android's own store, which today's watches and fitness apps write to. Its library loads when it is first needed.
const library = () => import('react-native-health-connect');

const read: RecordType[] = ['Steps', 'TotalCaloriesBurned', 'HeartRate', 'SleepSession'];

/** Up to Android 13 Health Connect is an app, which may be missing. */
async function isInstalled() {
  const { getSdkStatus, SdkAvailabilityStatus } = await library();
  return (await getSdkStatus()) === SdkAvailabilityStatus.SDK_AVAILABLE;
}

/**
 * Asks the user while he has allowed nothing and, with `asksForRest`, also for what he has left out. Android shows that
 * question twice, and never again.
 */
export async function requestHealthAccess({ asksForRest = false } = {}): Promise<HealthAccess> {
  if (!(await isInstalled())) return 'not installed';
  const { getGrantedPermissions, initialize, requestPermission } = await library();
  await initialize();
  const granted = await getGrantedPermissions();
  const rest = read.filter((recordType) => !granted.some((one) => one.recordType === recordType));
  if (granted.length > 0 && !(asksForRest && rest.length)) return 'given';
  await requestPermission(rest.map((recordType) => ({ accessType: 'read', recordType })));
  return (await getGrantedPermissions()).length > 0 ? 'given' : 'refused';
}

const STORE = 'https://play.google.com/store/apps/details?id=com.google.android.apps.healthdata';

/** Where the user can change what he has allowed or, without Health Connect, where he gets it. */
export async function openHealthAccess() {
  if (!(await isInstalled())) return void Linking.openURL(STORE);
  const { openHealthConnectSettings } = await library();
  openHealthConnectSettings();
}

const between = (from: Date, to: Date) =>
  ({ operator: 'between', startTime: from.toISOString(), endTime: to.toISOString() }) as const;

const MINUTE = 60_000;
const SECOND = 1000;

/** Daily totals. Steps that both watch and phone have counted are in them once. */
const byDay =
  <Type extends AggregateResultRecordType>(recordType: Type, total: (result: AggregateResult<Type>) => number) =>
  async (from: Date, to: Date): Promise<Measured[]> => {
    const { aggregateGroupByPeriod } = await library();
    const days = await aggregateGroupByPeriod({
      recordType,
      // Not to the end of the day: Android fills the time without records with resting energy, even in the future.
      timeRangeFilter: between(midnight(from), to),
      timeRangeSlicer: { period: 'DAYS', length: 1 },
    });
    return days.flatMap(({ startTime, result }) => {
      // It comes without a zone, in the phone's.
      const start = momentAt(Date.parse(`${startTime}Z`));
      const value = total(result);
      return value > 0 ? { value, start, end: new Date(midnight(start, 1).getTime() - SECOND) } : [];
    });
  };

/** Health Connect refuses to answer with more at once. */
const MOST_MINUTES = 5000;

/** Averages of full minutes. The current one comes next time. */
async function heartRates(from: Date, to: Date): Promise<Measured[]> {
  const { aggregateGroupByDuration } = await library();
  const measured: Measured[] = [];
  const end = Math.floor(to.getTime() / MINUTE) * MINUTE;
  for (let at = Math.ceil(from.getTime() / MINUTE) * MINUTE; at < end; at += MOST_MINUTES * MINUTE) {
    const minutes = await aggregateGroupByDuration({
      recordType: 'HeartRate',
      timeRangeFilter: between(new Date(at), new Date(Math.min(at + MOST_MINUTES * MINUTE, end))),
      timeRangeSlicer: { duration: 'MINUTES', length: 1 },
    });
    for (const { startTime, result } of minutes) {
      const start = new Date(startTime);
      if (result.MEASUREMENTS_COUNT > 0)
        measured.push({ value: result.BPM_AVG, start, end: new Date(start.getTime() + MINUTE - SECOND) });
    }
  }
  return measured;
}

/** Asleep, light, deep and REM. */
const ASLEEP = [2, 4, 5, 6];

/** The stages asleep or, where a night has none, all of it. */
async function sleep(from: Date, to: Date): Promise<Measured[]> {
  const { readRecords } = await library();
  // Nights are found by their start. One of the day before may have gone on.
  const { records } = await readRecords('SleepSession', { timeRangeFilter: between(midnight(from, -1), to) });
  return records.flatMap(({ startTime, endTime, stages = [], metadata }) => {
    const parts = stages.length ? stages.filter(({ stage }) => ASLEEP.includes(stage)) : [{ startTime, endTime }];
    return parts
      .map((part) => ({
        value: 1,
        start: new Date(part.startTime),
        end: new Date(part.endTime),
        sourceId: metadata?.dataOrigin,
        sourceName: metadata?.device?.model ?? metadata?.dataOrigin,
      }))
      .filter(({ end }) => end > from);
  });
}

export const readings: Readings = [
  [5, byDay('TotalCaloriesBurned', ({ ENERGY_TOTAL }) => ENERGY_TOTAL.inKilocalories)],
  [2, sleep],
  [3, byDay('Steps', ({ COUNT_TOTAL }) => COUNT_TOTAL)],
  [1, heartRates],
];

// Android doesn't report new samples.
export const onNewSamples = (_listener: () => void) => () => {};
export const forgetNewSamples = () => {};
