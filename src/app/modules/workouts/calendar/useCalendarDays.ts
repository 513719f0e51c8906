import { useLoaded } from '@/shared/loading/useLoaded';
import { useWhenSent } from '@/shared/loading/useWhenSent';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { hasResultsToSend } from '@/store/network';

import { type CalendarRange, calendarPath, fetchWorkoutCalendar } from './calendarOperations';

export const CALENDAR_NOT_LOADED = 'The calendar could not be loaded.';

/** Keeps these days loaded, for `workoutCalendarAccum`, which holds all that have come. */
export function useCalendarDays(...range: CalendarRange) {
  const dispatch = useAppDispatch();
  const path = useAppSelector(calendarPath(...range));
  const load = () => fetchWorkoutCalendar(...range);
  useWhenSent(() => void dispatch(load()));
  // Until the results have been sent, there is nothing new to load.
  const isSending = useAppSelector(hasResultsToSend);
  return useLoaded(({ workoutCalendar }) => workoutCalendar.data.days, path, load, {
    freshFor: isSending ? Number.POSITIVE_INFINITY : undefined,
  });
}
