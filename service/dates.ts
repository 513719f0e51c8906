import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import utc from 'dayjs/plugin/utc';

import type { Day, GmtMinuteText, GmtText } from '@/shared/types';

dayjs.extend(utc);
dayjs.extend(advancedFormat);

const days: Record<string, Intl.DateTimeFormat> = {};

/** The calendar day that a moment falls on in a time zone. */
export function dayOf(moment: Date, timeZone: string): Day {
  // Swedish writes a day as 2024-03-07.
  days[timeZone] ??= new Intl.DateTimeFormat('sv-SE', { timeZone });
  return days[timeZone].format(moment);
}

/** "October 15, 2021 3:41:16 PM" */
export const gmtText = (moment: Date): GmtText => dayjs.utc(moment).format('MMMM D, YYYY h:mm:ss A');

/** "March 14th, 2024, 7:05 pm" */
export const gmtMinuteText = (moment: Date): GmtMinuteText => dayjs.utc(moment).format('MMMM Do, YYYY, h:mm a');

export const unix = (moment: Date) => Math.floor(moment.getTime() / 1000);

export const addDays = (day: Day, count: number): Day => dayjs.utc(day).add(count, 'day').format('YYYY-MM-DD');

const HOUR = 60 * 60 * 1000;

export const hoursBefore = (moment: Date, hours: number) => new Date(moment.getTime() - hours * HOUR);
