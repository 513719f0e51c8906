import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

import type { Day, GmtMinuteText, GmtText } from './types';

dayjs.extend(advancedFormat);
dayjs.extend(utc);

/** Today where the phone is. */
export const today = (): Day => dayOf(new Date());

/** For calendars of the phone, which know only moments: noon, where the phone is. */
export const dateOf = (day: Day): Date => new Date(`${day}T12:00:00`);
export const dayOf = (date: Date): Day => dayjs(date).format('YYYY-MM-DD');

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

const part = 'numeric';
const parts = { year: part, month: part, day: part, hour: part, minute: part, second: part } as const;
const clocks: Record<string, Intl.DateTimeFormat> = {};

/** What a clock in the zone shows, as if it were UTC. dayjs's own zones read a text that each phone writes its way. */
function wallClock(at: Date, timeZone: string) {
  clocks[timeZone] ??= new Intl.DateTimeFormat('en-US', { timeZone, hour12: false, ...parts });
  const numbers = clocks[timeZone].format(at).match(/\d+/g) ?? [];
  const [month = 0, day, year = 0, hour = 0, minute, second] = numbers.map(Number);
  return dayjs.utc(Date.UTC(year, month - 1, day, hour % 24, minute, second));
}

/** Without a zone, or with one that doesn't exist, the phone's counts. */
export function formatTime(at: Date, pattern: string, zone?: string): string {
  try {
    if (zone) return wallClock(at, zone).format(pattern);
  } catch {}
  return dayjs(at).format(pattern);
}

/** No zone moves a calendar day. */
export const formatDay = (day: Day, pattern: string): string => dayjs.utc(day).format(pattern);
