import { formatTime } from '@/shared/dates';
import type { DisplayDay } from './types';

const DAY = 'YYYY-MM-DD';
const LONG = 'dddd, MMMM Do YYYY, h:mm:ss a';
const HOURS_24 = 24 * 60 * 60 * 1000;

const seconds = (at: Date) => String(Math.floor(at.getTime() / 1000));

/** Today for the screens of health data: the date where the user is, from midnight where the phone is. */
export function displayDay(zone?: string): DisplayDay {
  const now = new Date();
  const stringFormat = formatTime(now, DAY, zone);
  const start = new Date(`${stringFormat}T00:00:00`);
  const end = new Date(start.getTime() + HOURS_24);
  return {
    stringFormat,
    monthAndDayFormat: formatTime(now, 'MMMM Do', zone),
    longStringFormatStart: formatTime(start, LONG),
    longStringFormatEnd: formatTime(end, LONG),
    unixStartOfDay: seconds(start),
    unixEndOfDay: seconds(end),
  };
}
