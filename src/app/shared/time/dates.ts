import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

import { momentAt, wallClock } from '@/platform/wallClock';

import type { Day, GmtMinuteText, GmtText } from '../types';

dayjs.extend(advancedFormat);
dayjs.extend(utc);

/** Today in the phone's time zone. */
export const today = (): Day => dayOf(new Date());

/** Noon of the day on this phone, for the phone's calendars, which only know moments. */
export const dateOf = (day: Day): Date => momentAt(Date.parse(`${day}T12:00:00Z`));
export const dayOf = (date: Date): Day => formatTime(date, 'YYYY-MM-DD');

const MONTHS = 'janfebmaraprmayjunjulaugsepoctnovdec';
const GMT_TEXT = /^([a-z]{3})[a-z]* (\d+)[a-z]*, (\d+),? (\d+):(\d+)(?::(\d+))? ([ap])m/i;

/** Reads both forms of the service: "October 15, 2021 3:41:16 PM" and "March 14th, 2024, 7:05 pm". */
export function readGmt(text: GmtText | GmtMinuteText): Date | undefined {
  const [, month = '', day, year, hour, minute, second = 0, half] = GMT_TEXT.exec(text) ?? [];
  const monthIndex = MONTHS.indexOf(month.toLowerCase()) / 3;
  if (!half || !Number.isInteger(monthIndex)) return undefined;
  const hours = (Number(hour) % 12) + (half.toLowerCase() === 'p' ? 12 : 0);
  return new Date(Date.UTC(Number(year), monthIndex, Number(day), hours, Number(minute), Number(second)));
}

/** Reads the day of "2027-01-15T12:30:00" as well, and of "January 15th, 2027". */
export const readDay = (text: string): Day | undefined =>
  /^\d{4}-\d\d-\d\d/.exec(text)?.[0] ?? (readGmt(text) ?? readGmt(`${text}, 0:00 am`))?.toISOString().slice(0, 10);

/** Without a valid zone, in that of the phone. */
export function formatTime(at: Date, pattern: string, zone?: string): string {
  let shown: number | undefined;
  try {
    if (zone) shown = wallClock(at, zone);
  } catch {}
  return dayjs.utc(shown ?? wallClock(at)).format(pattern);
}

/** In UTC, so that no time zone moves the day. */
export const formatDay = (day: Day, pattern: string): string => day && dayjs.utc(day).format(pattern);
