import { reportError } from './crashReporting';
import type { HealthAccess, Measured, Readings } from './healthSource.types';
import { midnight } from './wallClock';

// Loaded when first needed.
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

/** Asks the user, once only. iPhones don't say whether he agreed to readings: if not, they are empty. */
export async function requestHealthAccess(): Promise<HealthAccess> {
  const { requestAuthorization } = await library();
  await requestAuthorization({ toRead: all, toShare: [quantities.steps] });
  return 'given';
}
export const openHealthAccess = async () => {};

type Quantity = (typeof quantities)[keyof typeof quantities];

/** Hourly sums. Steps that both watch and phone have counted are in them once. */
const byHour =
  (quantity: Quantity, unit: string) =>
  async (from: Date, to: Date): Promise<Measured[]> => {
    const { queryStatisticsCollectionForQuantity: query } = await library();
    const filter = { date: { startDate: from, endDate: to } };
    const hours = await query(quantity, ['cumulativeSum'], midnight(from), { hour: 1 }, { filter, unit });
    // A record that began before the window also yields the hour before it, with a part of its sum.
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

/** `limit: 0`: all of them. */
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

/** Until then the phone starts the closed app for new samples, also after a restart. */
export function forgetNewSamples() {
  const forget = async () => {
    const { clearBackgroundTypes, disableAllBackgroundDelivery } = await library();
    await clearBackgroundTypes();
    await disableAllBackgroundDelivery();
  };
  forget().catch(reportError);
}

/** Calls when something new has been measured. The phone even starts the closed app for it. */
export function onNewSamples(listener: () => void): () => void {
  let stop = () => {};
  let isOver = false;
  const start = async () => {
    const { configureBackgroundTypes, subscribeToChanges, UpdateFrequency } = await library();
    if (isOver) return;
    // Before the subscriptions: it ends those of the last start.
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
