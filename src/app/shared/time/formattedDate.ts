import type { Day } from '../types';
import { formatDay } from './dates';

/** A day that was picked, as it is sent, kept and shown: "2024-01-05", "01/05/2024", "Jan 05 2024". */
export type FormattedDate = { queryFormat: Day; shortFormat: string; displayFormat: string };

export const formattedDate = (day: Day): FormattedDate => ({
  queryFormat: day,
  shortFormat: formatDay(day, 'MM/DD/YYYY'),
  displayFormat: formatDay(day, 'MMM DD YYYY'),
});
