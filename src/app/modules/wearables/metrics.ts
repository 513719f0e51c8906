import { phone } from '@/platform/phone';
import type { PageName } from '@/shared/navigation/pages';
import type { GlyphName } from '@/shared/ui/GlyphIcon';

import { METRIC_ID_LIST, type MetricId } from './types';

export type Metric = {
  id: MetricId;
  /** Comes as sums, of which the last may not be complete. */
  isCounted?: boolean;
  /** Its card in the daily view. */
  card: { name: string; unit: string; icon: GlyphName; empty: string };
  /** The page of its samples. */
  page: PageName;
  list: { name: string; unit: string; icon: GlyphName; noData: string; notConnected: string; explanation: string };
};

/** All metrics, in the order of their cards. */
const all: Metric[] = [
  {
    id: METRIC_ID_LIST.HEART_RATE,
    card: { name: 'Heart Rate', unit: 'BPM', icon: 'heart', empty: '---' },
    page: 'HeartRateScreen',
    list: {
      name: 'Heart Rate',
      unit: 'BPM',
      icon: 'heart',
      noData: 'Heart Rate Samples',
      notConnected: 'Heart Rate',
      explanation:
        'Heart rate, shown below in beats per minute (BPM), is a list of when your heart rate was taken by your wearable device and the heart rate you had at that time. Depending on your level of activity at the time, heart rate can be an indicator of cardiovascular health and overall fitness.',
    },
  },
  {
    id: METRIC_ID_LIST.ACTIVE_ENERGY_BURNED,
    isCounted: true,
    card: { name: 'Active Calories Burned', unit: 'Cal', icon: 'warmup', empty: '---' },
    page: 'ActiveEnergyBurnedScreen',
    list: {
      name: 'Active Calories Burned',
      unit: 'CALORIES',
      icon: 'warmup',
      noData: 'Active Calories Burned Samples',
      notConnected: 'Active Calories Burned',
      explanation:
        'Active calories burned is the energy that you have burned due to physical activity and exercise. These samples should not include the resting energy burned during the sample’s duration.',
    },
  },
  {
    id: METRIC_ID_LIST.HEART_RATE_VARIABILITY,
    card: { name: 'Heart Rate Variability', unit: 'MS', icon: 'heart-rate', empty: '---' },
    page: 'HeartRateVariabilityScreen',
    list: {
      name: 'Heart Rate Variability',
      unit: 'MS',
      icon: 'heart-rate',
      noData: 'Heart Rate Variability Samples',
      notConnected: 'Heart Rate Variability',
      explanation:
        'Heart Rate Variability is a measure of time between each heartbeat. The time between each beat can vary and the beat-to-beat variation of heartbeats can be an indicator of the function of the autonomic nervous system. HRV can also be used as a way to measure the effectiveness of endurance training. On Average, most adults will range between 50-65ms, the higher the score, the more indicative of strong cardiovascular training shape.',
    },
  },
  {
    id: METRIC_ID_LIST.BASAL_ENERGY_BURNED,
    isCounted: true,
    card: { name: 'Passive Calories Burned', unit: 'Cal', icon: 'warmup', empty: '---' },
    page: 'CaloriesBurnedScreen',
    list: {
      name: 'Passive Calories Burned',
      unit: 'CALORIES',
      icon: 'warmup',
      noData: 'Passive Calories Burned Samples',
      notConnected: 'Passive Calories Burned',
      explanation:
        "Passive calories burned is a measure of the body's use of energy (calories) indicated by how much burned to ensure the homeostatic state of the body. The more calories burned the more you will need to consume to return to a readiness state. Your fitness goals will determine the number of calories that should be burned vs. those consumed. Please consult a professional on what is right for you.",
    },
  },
  {
    id: METRIC_ID_LIST.STEPS,
    isCounted: true,
    card: { name: 'Step Count', unit: 'Steps', icon: 'steps', empty: '--' },
    page: 'StepsScreen',
    list: {
      name: 'Steps',
      unit: 'STEPS',
      icon: 'steps',
      noData: 'Step Samples',
      notConnected: 'Step',
      explanation:
        'The number of times you cycled from one foot to the next! A good indicator of general activity performed that day. Keep moving!',
    },
  },
  {
    id: METRIC_ID_LIST.SLEEP,
    card: { name: 'Hours Slept', unit: 'Hours', icon: 'sleep-moon', empty: '---' },
    page: 'HoursSleptScreen',
    list: {
      name: 'Sleep',
      unit: 'Hours',
      icon: 'clock',
      noData: 'Sleep Samples',
      notConnected: 'Sleep',
      explanation:
        'Total amount of time slept throughout the day, this is the sum of the night, which disregards any interrupted sleep time spent in bed.',
    },
  },
];

const appleOnly: MetricId[] = [METRIC_ID_LIST.HEART_RATE_VARIABILITY, METRIC_ID_LIST.BASAL_ENERGY_BURNED];

export const metricOf = (id: MetricId) => all.find((metric) => metric.id === id) as Metric;
/** The metrics that this phone measures. */
export const phoneMetrics = phone === 'ios' ? all : all.filter(({ id }) => !appleOnly.includes(id));
