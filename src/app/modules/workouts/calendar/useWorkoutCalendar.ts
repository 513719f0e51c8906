import type { Day } from '@/shared/types';
import { useAppDispatch } from '@/store/hooks';

import { setActiveWorkoutDate } from './calendarActions';
import { fetchWorkoutCalendar, refreshWorkoutCalendarForDate } from './calendarOperations';

/** The calendar of the user whose workouts are shown. */
export function useWorkoutCalendar() {
  const dispatch = useAppDispatch();
  return {
    /** Only the week strip may show hidden workouts, not the month calendars. */
    handleFetchWorkoutCalendar: (start: Day, end: Day, mayShowHidden?: boolean) =>
      dispatch(fetchWorkoutCalendar(start, end, mayShowHidden)),
    handleRefreshWorkoutCalendarForDate: (date: Day) => dispatch(refreshWorkoutCalendarForDate(date)),
    handleSetActiveWorkoutDate: (date: Day) => dispatch(setActiveWorkoutDate(date)),
  };
}
