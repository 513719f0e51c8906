import { id, idOrZero, maybe, needed, number, orNull, record, type TypeOf, text } from '@/platform/schema';
import type { Day, DeviceConnection } from '@/shared/types';

/** The service's ids of the metrics. */
export const METRIC_ID_LIST = {
  HEART_RATE: 1,
  SLEEP: 2,
  STEPS: 3,
  BASAL_ENERGY_BURNED: 4,
  ACTIVE_ENERGY_BURNED: 5,
  HEART_RATE_VARIABILITY: 6,
} as const;

export type MetricId = (typeof METRIC_ID_LIST)[keyof typeof METRIC_ID_LIST];

/** A sample as it is sent. */
export type MetricResult = {
  metricId: MetricId;
  value: number; // bpm; 1 asleep, 0 not; steps; energy; energy; ms
  deviceConnectionId?: number;
  startTimestamp: string; // ISO 8601
  endTimestamp: string;
  /** The app or device that has measured. */
  externalSourceId?: string;
  externalSourceName?: string;
};

const metric = record({ id });

/** A sample as it comes back. */
export const MetricResultSample = record({
  id: idOrZero,
  value: number,
  startTimestamp: needed(number), // Unix, as the next
  endTimestamp: needed(number),
});
export interface MetricResultSample extends TypeOf<typeof MetricResultSample> {}

export const MetricSummary = record({ metric, value: number, timestamp: number });
export interface MetricSummary extends TypeOf<typeof MetricSummary> {}

export const ExertionScore = record({
  score: orNull(number), // 0 to 10
  alertText: maybe(text),
  alertType: maybe(number), // 0 information, 1 warning
  externalUrl: maybe(text), // makes the notice a link
});
export interface ExertionScore extends TypeOf<typeof ExertionScore> {}

/** A day's score from 0 to 10, or none. */
export const ExertionTrendEntry = record({ value: orNull(number) });
export interface ExertionTrendEntry extends TypeOf<typeof ExertionTrendEntry> {}

/** The day that the health pages show. */
export type DisplayDay = {
  stringFormat: Day; // where the user is
  monthAndDayFormat: string; // "March 5th"
  unixStartOfDay: string; // whole seconds; the day where the phone is
  unixEndOfDay: string; // 24 hours later
};

/** The connected phone. */
export type HealthConnection = DeviceConnection & {
  isThisPhone: boolean;
  /** When the service said so. */
  seenAt: number;
};
