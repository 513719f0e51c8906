import { METRIC_ID_LIST, type MetricId, type MetricResultSample } from './types';

const MINUTE = 60;

/** Rounded, as phones measure 31.274999999999995 calories. */
export const dayValue = (id: MetricId, value: number) =>
  id === METRIC_ID_LIST.SLEEP ? Math.round(value * 10) / 10 : Math.round(value);

/** A sample's value. For sleep that only says whether the user was asleep: its length shows instead, as "1:05". */
export function sampleValue(id: MetricId, { value, startTimestamp, endTimestamp }: MetricResultSample) {
  if (id !== METRIC_ID_LIST.SLEEP) return String(dayValue(id, value));
  const minutes = Math.round((endTimestamp - startTimestamp) / MINUTE);
  return `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;
}

export const shownSamples = (id: MetricId, samples: MetricResultSample[]) =>
  id === METRIC_ID_LIST.SLEEP ? samples.filter(({ value }) => value > 0) : samples;
