import type { Day } from '@/shared/types';

/** The calendar day that a moment falls on in a time zone. */
export const dayOf = (moment: Date, timeZone: string): Day =>
  // Swedish writes a day as 2024-03-07.
  new Intl.DateTimeFormat('sv-SE', { timeZone }).format(moment);
