import type { Day, DeviceConnection, Unix } from '@/shared/types';

/** The numbers by which the service knows the metrics. */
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

/** A sample as it comes back. */
export type MetricResultSample = {
  id: number;
  value: number;
  startTimestamp: Unix;
  endTimestamp: Unix;
  metric: { id: MetricId };
};

export type MetricSummary = { metric: { id: MetricId }; value: number; timestamp: Unix };

export type ExertionScore = {
  score: number | null; // 0 to 10
  alertText?: string;
  alertType?: number; // 0 information, 1 warning
  externalUrl?: string; // makes the notice a link
};

export type ExertionTrendEntry = { value: number }; // 0 to 10

/** The day that the screens of health data show. */
export type DisplayDay = {
  stringFormat: Day; // where the user is
  monthAndDayFormat: string; // "March 5th"
  unixStartOfDay: string; // whole seconds; the day where the phone is
  unixEndOfDay: string; // 24 hours later
};

/** The phone whose health data the user sends. */
export type HealthConnection = DeviceConnection & {
  isThisPhone: boolean;
  /** When the service has said so. */
  seenAt: number;
};
