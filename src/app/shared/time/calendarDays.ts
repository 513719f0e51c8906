import type { Day } from '@/shared/types';

const LENGTH = 24 * 60 * 60 * 1000;

// Days are counted in UTC, where no clock changes. The phone's time zone plays no part.
const read = (day: Day) => Date.parse(`${day}T00:00:00Z`);
const write = (at: number): Day => new Date(at).toISOString().slice(0, 10);
const parts = (day: Day) => day.split('-').map(Number) as [number, number, number];

export const addDays = (day: Day, count: number) => write(read(day) + count * LENGTH);

/** A day that the month doesn't have becomes its last. */
export function addMonths(day: Day, count: number) {
  const [year, month, date] = parts(day);
  const last = new Date(Date.UTC(year, month + count, 0)).getUTCDate();
  return write(Date.UTC(year, month - 1 + count, Math.min(date, last)));
}

/** How many days lie between two days: positive if `a` is the later one. */
export const differenceInCalendarDays = (a: Day, b: Day) => (read(a) - read(b)) / LENGTH;

export function differenceInCalendarMonths(a: Day, b: Day) {
  const [[yearA, monthA], [yearB, monthB]] = [parts(a), parts(b)];
  return (yearA - yearB) * 12 + monthA - monthB;
}

/** The day of the week: 0 for Sunday. */
const weekday = (day: Day) => new Date(read(day)).getUTCDay();

/** The Sunday on or before a day. */
export const startOfWeek = (day: Day) => addDays(day, -weekday(day));

/** Whole weeks, Sunday first, that hold both days. */
export function wholeWeeks(first: Day, last: Day): Day[] {
  const start = startOfWeek(first);
  const count = differenceInCalendarDays(startOfWeek(last), start) + 7;
  return Array.from({ length: count }, (_, index) => addDays(start, index));
}
