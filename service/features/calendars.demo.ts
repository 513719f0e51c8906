/*
 * Supplies two calendars of account 500 with the ids of their members, built afresh on each call.
 */
import type { AccountCalendar } from '@/shared/types';

export type Calendar = AccountCalendar & { accountCode: number; memberIds: number[] };

export const demoCalendars = (): Calendar[] => [
  { id: 31, name: 'Track season', accountCode: 500, memberIds: [12, 14, 16] },
  { id: 32, name: 'Winter strength and general preparation', accountCode: 500, memberIds: [12, 13] },
];
