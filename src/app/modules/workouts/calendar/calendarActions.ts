import { createAction } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { WorkoutCalendarDay } from '../types';

export const calendarActions = {
  fetchCalendar: operationActions<WorkoutCalendarDay[], string>('FETCH_CALENDAR'),
};

/** The date that the day view shows. */
export const setActiveWorkoutDate = createAction<Day>('SET_ACTIVE_WORKOUT_DATE');
/** The page of the month calendar: an index of `calendarMonths`. */
export const setCalendarCurrentIndex = createAction<number>('SET_CALENDAR_CURRENT_INDEX');
