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
 * What this phone has measured, by the service's numbers: [metric, reading]. Steps and energy come as sums, of which the
 * running one has its full bounds: the next takes its place.
 */
export type Readings = readonly (readonly [MetricId, (from: Date, to: Date) => Promise<Measured[]>])[];
