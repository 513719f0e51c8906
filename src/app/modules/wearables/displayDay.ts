import { momentAt } from '@/platform/wallClock';
import { formatDay } from '@/shared/time/dates';
import type { Day } from '@/shared/types';

import type { DisplayDay } from './types';

const HOURS_24 = 24 * 60 * 60;

/** A day for the health pages: the date in the user's time zone, and from midnight in the phone's. */
export function displayDay(day: Day): DisplayDay {
  const start = momentAt(Date.parse(day)).getTime() / 1000;
  return {
    stringFormat: day,
    monthAndDayFormat: formatDay(day, 'MMMM Do'),
    unixStartOfDay: String(start),
    unixEndOfDay: String(start + HOURS_24),
  };
}
