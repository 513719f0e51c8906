import type { MetricId } from '@/modules/wearables/types';

/** Whether the app may read what the phone has measured. Part of it is enough. */
export type HealthAccess = 'given' | 'refused' | 'not installed';

export type Measured = {
  value: number;
  start: Date;
  end: Date;
  /** The app or device that has measured. */
  sourceId?: string;
  sourceName?: string;
};

/**
 * Reads each metric, by the service's numbers. Steps and energy come as sums. The current one already has its full
 * bounds, so that the next reading replaces it.
 */
export type Readings = readonly (readonly [MetricId, (from: Date, to: Date) => Promise<Measured[]>])[];
