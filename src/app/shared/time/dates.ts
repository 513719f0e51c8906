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

const MONTH = /jan|feb|mar|apr|may|jun|jul|aug|sep|oct|nov|dec/i;

/**
 * The day that a text names in whatever form, as it is written there: "2027-01-15T12:30:00", "January 15th, 2027", "Fri, 15
 * Jan 2027", "1/15/2027". Phones read fewer forms than browsers by themselves.
 */
export function readDay(text: string): Day | undefined {
  const month = MONTH.exec(text)?.[0].toLowerCase();
  const numbers: string[] = text.match(/\d+/g) ?? [];
  if (month) numbers.unshift(String(MONTHS.indexOf(month) / 3 + 1));
  const [first = '', second = '', third = ''] = numbers;
  const parts = first.length === 4 ? [first, second, third] : [third, first, second];
  const day = parts.map((part) => part.padStart(2, '0')).join('-');
  return /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/.test(day) ? day : undefined;
}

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
