import { addDays } from '@/shared/time/calendarDays';
import type { Day } from '@/shared/types';

import { type DisplayDay, METRIC_ID_LIST, type MetricId } from './types';

// Paths for the signed-in user's health data.

export const CONNECTIONS = '/me/devices';
export const RESULTS = '/me/metrics/results';

export const summaryPath = (day: Day) => `${RESULTS}/summary?date=${day}`;
export const scorePath = (day: Day) => `/me/scores/exertion?date=${day}`;
/** The scores of the 30 days before this one, and of this. */
export const trendPath = (last: Day) => `/me/scores/exertion/trend?minDate=${addDays(last, -30)}&maxDate=${last}`;

export const SAMPLES_PAGE = 50;
const HALF_A_DAY = 12 * 60 * 60;

/** The samples of a metric for a day. Its night is the one before: from noon to noon. */
export function samplesPath(metricId: MetricId, { unixStartOfDay, unixEndOfDay }: DisplayDay) {
  const earlier = metricId === METRIC_ID_LIST.SLEEP ? HALF_A_DAY : 0;
  const [start, end] = [unixStartOfDay, unixEndOfDay].map((at) => Number(at) - earlier);
  return `/me/metrics/${metricId}/results?pageSize=${SAMPLES_PAGE}&startTime=${start}&endTime=${end}`;
}
