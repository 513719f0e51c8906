import { formatTime } from '@/shared/time/dates';
import type { Unix } from '@/shared/types';

/** Where the phone is: "3:07 PM". */
export const timeOfDay = (at?: Date) => formatTime(at ?? new Date(), 'h:mm A');

/** Of a sum that is not over the time is now. */
export const sampleTime = (at: Unix, isCounted = false) =>
  timeOfDay(isCounted && at * 1000 > Date.now() ? undefined : new Date(at * 1000));
