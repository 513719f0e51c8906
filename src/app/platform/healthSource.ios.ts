import { reportError } from './crashReporting';
import type { HealthAccess, Measured, Readings } from './healthSource.types';
import { midnight } from './wallClock';

// Its library loads when it is first needed.
const library = () => import('@kingstinct/react-native-healthkit');

const quantities = {
  heartRate: 'HKQuantityTypeIdentifierHeartRate',
  variability: 'HKQuantityTypeIdentifierHeartRateVariabilitySDNN',
  steps: 'HKQuantityTypeIdentifierStepCount',
  restingEnergy: 'HKQuantityTypeIdentifierBasalEnergyBurned',
  activeEnergy: 'HKQuantityTypeIdentifierActiveEnergyBurned',
} as const;
const SLEEP = 'HKCategoryTypeIdentifierSleepAnalysis';
const all = [...Object.values(quantities), SLEEP] as const;

/** Asks the user once. Whether he has agreed to readings, the phone doesn't tell: they are empty if not. */
export async function requestHealthAccess(): Promise<HealthAccess> {
  const { requestAuthorization } = await library();
  await requestAuthorization({ toRead: all, toShare: [quantities.steps] });
  return 'given';
}
export const openHealthAccess = async () => {};

type Quantity = (typeof quantities)[keyof typeof quantities];

/** Sums by the hour. Watch and phone count the same steps; the sums hold them once. */
const byHour =
  (quantity: Quantity, unit: string) =>
  async (from: Date, to: Date): Promise<Measured[]> => {
    const { queryStatisticsCollectionForQuantity: query } = await library();
    const filter = { date: { startDate: from, endDate: to } };
    const hours = await query(quantity, ['cumulativeSum'], midnight(from), { hour: 1 }, { filter, unit });
    // A record that began before the window adds an hour before it, with only a part of that hour's sum.
    return hours.flatMap(({ sumQuantity, startDate, endDate }) =>
      sumQuantity && startDate && endDate && startDate >= from
        ? { value: sumQuantity.quantity, start: startDate, end: endDate }
        : [],
    );
  };

type Sample = {
  startDate: Date;
  endDate: Date;
  sourceRevision: { source: { name: string; bundleIdentifier: string } };
};

const measured = ({ startDate, endDate, sourceRevision: { source } }: Sample, value: number): Measured => ({
  value,
  start: startDate,
  end: endDate,
  sourceId: source.bundleIdentifier,
  sourceName: source.name,
});

/** All of them: without a limit of 0 the list would be cut off, and without a unit it would be the user's own. */
const options = (from: Date, to: Date) => ({
  filter: { date: { startDate: from, endDate: to } },
  limit: 0,
  ascending: true,
});

const samples =
  (quantity: Quantity, unit: string) =>
  async (from: Date, to: Date): Promise<Measured[]> => {
    const { queryQuantitySamples } = await library();
    const found = await queryQuantitySamples(quantity, { ...options(from, to), unit });
    return found.map((sample) => measured(sample, sample.quantity));
  };

/** Asleep without a stage, core, deep and REM. The others are in bed and awake. */
const ASLEEP = [1, 3, 4, 5];

async function sleep(from: Date, to: Date): Promise<Measured[]> {
  const { queryCategorySamples } = await library();
  const found = await queryCategorySamples(SLEEP, options(from, to));
  return found.map((sample) => measured(sample, ASLEEP.includes(sample.value) ? 1 : 0));
}

export const readings: Readings = [
  [5, byHour(quantities.activeEnergy, 'kcal')],
  [4, byHour(quantities.restingEnergy, 'kcal')],
  [3, byHour(quantities.steps, 'count')],
  [1, samples(quantities.heartRate, 'count/min')],
  [6, samples(quantities.variability, 'ms')],
  [2, sleep],
];

/** The phone remembers what it is to tell, and that it is to start the closed app for that. */
export function forgetNewSamples() {
  const forget = async () => {
    const { clearBackgroundTypes, disableAllBackgroundDelivery } = await library();
    await clearBackgroundTypes();
    await disableAllBackgroundDelivery();
  };
  forget().catch(reportError);
}

/** Calls when something new has been measured. For that the phone starts a closed app, until this is taken back. */
export function onNewSamples(listener: () => void): () => void {
  let stop = () => {};
  let isOver = false;
  const start = async () => {
    const { configureBackgroundTypes, subscribeToChanges, UpdateFrequency } = await library();
    if (isOver) return;
    // Before the subscriptions: it ends all that the phone remembers from the last start.
    await configureBackgroundTypes([...all], UpdateFrequency.hourly);
    if (isOver) return forgetNewSamples();
    const subscriptions = all.map((type) => subscribeToChanges(type, listener));
    stop = () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  };
  start().catch(reportError);
  return () => {
    isOver = true;
    stop();
    forgetNewSamples();
  };
}
