import { formatDay } from '@/shared/time/dates';
import type { Day } from '@/shared/types';

import type { WorkoutCalendarDay } from '../types';

/** A day's name for screen readers, with what its dot shows: "Friday, January 1, in progress". */
export const dayName = (date: Day, record?: Pick<WorkoutCalendarDay, 'statusDescription'>) =>
  [formatDay(date, 'dddd, MMMM D'), record?.statusDescription?.toLowerCase().replace('_', ' ')]
    .filter(Boolean)
    .join(', ');
