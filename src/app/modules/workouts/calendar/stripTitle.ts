import { formatDay } from '@/shared/time/dates';
import type { Day } from '@/shared/types';

/** The month and year of two days: "March 2026", "September / October 2026", "Dec. 2026 / Jan. 2027". */
export function stripTitle(first: Day, last: Day) {
  const [month, lastMonth] = [first, last].map((day) => formatDay(day, 'MMMM'));
  if (month === lastMonth) return formatDay(first, 'MMMM YYYY');
  if (first.slice(0, 4) === last.slice(0, 4)) return `${month} / ${formatDay(last, 'MMMM YYYY')}`;
  return `${formatDay(first, 'MMM. YYYY')} / ${formatDay(last, 'MMM. YYYY')}`;
}
