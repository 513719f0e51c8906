import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';
import { today } from '@/shared/time/dates';
import type { Day } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { workoutsActions } from '../actions';
import type { WorkoutCalendarDay } from '../types';
import { calendarActions, setActiveWorkoutDate, setCalendarCurrentIndex } from './calendarActions';
import { calendarPageOf } from './calendarWindow';

/** `loaded` counts how often a day's record has changed: -1 before it was loaded, then 0, 1, and so on. */
type CountedCalendarDay = WorkoutCalendarDay & { loaded: number };

type CalendarData = {
  activeWorkoutDate: Day;
  /** Every day that has loaded. */
  workoutCalendarAccum: Record<Day, CountedCalendarDay>;
  /** The days that were asked for last. */
  days: Loaded<WorkoutCalendarDay[]>;
  /** The page of the month calendar. */
  currentIndex: number;
};

/** Today, at the time of the call. */
function startOfCalendar(): CalendarData {
  const activeWorkoutDate = today();
  return {
    activeWorkoutDate,
    workoutCalendarAccum: {},
    days: {},
    currentIndex: calendarPageOf(activeWorkoutDate),
  };
}

/** Keeps records that haven't changed, so that their cells needn't be drawn again. */
function takeDays(state: CalendarData, days: WorkoutCalendarDay[]) {
  for (const day of days) {
    const held = state.workoutCalendarAccum[day.date];
    const hasChanged = (Object.keys(day) as (keyof WorkoutCalendarDay)[]).some((key) => held?.[key] !== day[key]);
    if (hasChanged) state.workoutCalendarAccum[day.date] = { ...day, loaded: (held?.loaded ?? -1) + 1 };
  }
}

const data = createReducer(startOfCalendar, (builder) => {
  builder
    .addCase(calendarActions.fetchCalendar.fulfilled, (state, { payload }) => takeDays(state, payload))
    .addCase(setActiveWorkoutDate, set('activeWorkoutDate'))
    .addCase(setCalendarCurrentIndex, set('currentIndex'))
    .addCase(setSharedAthlete, startOfCalendar)
    .addCase(clearSharedAthlete, startOfCalendar)
    // A result may change the mark of its day.
    .addMatcher(
      isAnyOf(workoutsActions.submitWorkout.fulfilled, workoutsActions.submitOptOut.fulfilled),
      ({ days }) => {
        delete days.at;
      },
    );
  loadedFields(builder, { days: calendarActions.fetchCalendar });
});

export const workoutCalendarReducer = combineReducers({ data });
