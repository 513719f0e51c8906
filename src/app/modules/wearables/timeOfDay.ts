import { formatTime } from '@/shared/time/dates';
import type { Unix } from '@/shared/types';

/** The time in the phone's zone: "3:07 PM". */
export const timeOfDay = (at?: Date) => formatTime(at ?? new Date(), 'h:mm A');

/** A sum that is still growing shows the current time. */
export const sampleTime = (at: Unix, isCounted = false) =>
  timeOfDay(isCounted && at * 1000 > Date.now() ? undefined : new Date(at * 1000));
