import { phone } from '@/platform/phone';
import { midnight } from '@/platform/wallClock';
import { addDays } from '@/shared/time/calendarDays';
import { dateOf, dayOf } from '@/shared/time/dates';
import type { Unix } from '@/shared/types';

import { METRIC_ID_LIST, type MetricId, type MetricResultSample } from '../types';

const { HEART_RATE, SLEEP, STEPS, BASAL_ENERGY_BURNED, ACTIVE_ENERGY_BURNED } = METRIC_ID_LIST;
/** Metrics that come as sums. */
const counted: MetricId[] = [STEPS, BASAL_ENERGY_BURNED, ACTIVE_ENERGY_BURNED];

const moment = (at: Unix) => new Date(at * 1000);
const noonBefore = (at: Date) => dateOf(addDays(dayOf(at), -1));

/**
 * From when on to read a metric: from the end of the service's own data, or for a new connection from today. Sums and
 * nights begin earlier, and are sent again whole.
 */
export function readFrom(
  metricId: MetricId,
  latest: Pick<MetricResultSample, 'startTimestamp' | 'endTimestamp'> | null | undefined,
  lastSync: Unix | null | undefined,
): Date {
  const last = lastSync ? moment(lastSync) : midnight(new Date());
  const begun = latest ? moment(latest.startTimestamp) : last;
  // A watch may report yesterday's values when the phone has already counted today.
  if (counted.includes(metricId)) return midnight(begun, latest ? -1 : 0);
  // A watch reports the first night only hours later, when other samples have moved the last sync past it.
  if (metricId === SLEEP && (phone === 'ios' || !latest)) return noonBefore(begun);
  return latest ? moment(latest.endTimestamp + (metricId === HEART_RATE ? 1 : 0)) : last;
}
