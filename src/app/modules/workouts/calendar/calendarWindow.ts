import {
  addDays,
  addMonths,
  differenceInCalendarDays,
  differenceInCalendarMonths,
  startOfWeek,
  wholeWeeks,
} from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import type { Day } from '@/shared/types';

/** The range of the calendars: two years back, one ahead. */
export const calendarWindow = (now: Day = today()) => ({
  yearsBehind: addMonths(now, -24),
  yearsAhead: addMonths(now, 12),
});

/** The days of the week strip, in whole weeks. */
export function weekStrip() {
  const { yearsBehind, yearsAhead } = calendarWindow();
  const first = startOfWeek(yearsBehind);
  return { first, count: differenceInCalendarDays(startOfWeek(yearsAhead), first) + 7 };
}

const firstOfMonth = (day: Day): Day => `${day.slice(0, 8)}01`;

/** The first days of the month calendar's months. */
export function calendarMonths(): Day[] {
  const { yearsBehind, yearsAhead } = calendarWindow();
  const count = differenceInCalendarMonths(yearsAhead, yearsBehind) + 1;
  return Array.from({ length: count }, (_, index) => addMonths(firstOfMonth(yearsBehind), index));
}

/** The page of a day: its month's index in `calendarMonths`. */
export const calendarPageOf = (day: Day) => differenceInCalendarMonths(day, calendarWindow().yearsBehind);

/** The days on a month's page, in rows of seven. */
export function monthDays(day: Day): Day[] {
  const first = firstOfMonth(day);
  return wholeWeeks(first, addDays(addMonths(first, 1), -1));
}
