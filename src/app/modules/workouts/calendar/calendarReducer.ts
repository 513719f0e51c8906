import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { today } from '@/shared/dates';
import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';
import type { Day } from '@/shared/types';
import { loadingFlags } from '@/store/operationActions';
import { changeAccountCode } from '@/store/sharedActions';
import type { WorkoutCalendarDay } from '../types';
import {
  calendarActions,
  setActiveWorkoutDate,
  setCalendarCurrentIndex,
  setCalendarMonthIndex,
  setCalendarSelectedYear,
} from './calendarActions';
import { calendarPageOf } from './calendarWindow';

/** `loaded` counts the changes of a day's record: 0 when it came first, -1 before. */
type CountedCalendarDay = WorkoutCalendarDay & { loaded: number };

type CalendarData = {
  activeWorkoutDate: Day;
  /** The range that came last. */
  workoutCalendar: WorkoutCalendarDay[];
  /** Every day that has come. */
  workoutCalendarAccum: Record<Day, CountedCalendarDay>;
  loading: boolean;
  /** Page, month (0 for January) and year of the month calendar. */
  currentIndex: number;
  monthIndex: number;
  selectedYear: number;
};

/** A day of which nothing is known. */
export const emptyCalendarDay = (date: Day): WorkoutCalendarDay => ({
  date,
  title: null,
  backgroundColorCode: null,
  statusColorCode: null,
  statusDescription: null,
  totalItems: 0,
  actionableItems: 0,
  completedItems: 0,
  completionPercentage: 0,
});

/** Today, as it is now. */
function startOfCalendar(): CalendarData {
  const activeWorkoutDate = today();
  return {
    activeWorkoutDate,
    workoutCalendar: [],
    workoutCalendarAccum: {},
    loading: false,
    currentIndex: calendarPageOf(activeWorkoutDate),
    monthIndex: Number(activeWorkoutDate.slice(5, 7)) - 1,
    selectedYear: Number(activeWorkoutDate.slice(0, 4)),
  };
}

/** A record that hasn't changed stays the same one, so that its cells needn't be drawn again. */
function takeDays(state: CalendarData, days: WorkoutCalendarDay[]) {
  state.workoutCalendar = days;
  for (const day of days) {
    const held = state.workoutCalendarAccum[day.date];
    const hasChanged = (Object.keys(day) as (keyof WorkoutCalendarDay)[]).some((key) => held?.[key] !== day[key]);
    if (hasChanged) state.workoutCalendarAccum[day.date] = { ...day, loaded: (held?.loaded ?? -1) + 1 };
  }
}

const data = createReducer(startOfCalendar, (builder) => {
  builder
    .addCase(calendarActions.fetchCalendar.fulfilled, (state, { payload }) => takeDays(state, payload))
    .addCase(calendarActions.refreshCalendar.fulfilled, (state, { payload }) => {
      const isHeld = state.workoutCalendar.some(({ date }) => date === payload.date);
      if (!isHeld) return;
      takeDays(
        state,
        state.workoutCalendar.map((day) => (day.date === payload.date ? payload.data : day)),
      );
    })
    .addCase(setActiveWorkoutDate, (state, { payload }) => {
      state.activeWorkoutDate = payload;
    })
    .addCase(setCalendarCurrentIndex, (state, { payload }) => {
      state.currentIndex = payload;
    })
    .addCase(setCalendarMonthIndex, (state, { payload }) => {
      state.monthIndex = payload;
    })
    .addCase(setCalendarSelectedYear, (state, { payload }) => {
      state.selectedYear = payload;
    })
    .addCase(changeAccountCode, startOfCalendar)
    .addCase(setSharedAthlete, startOfCalendar)
    .addCase(clearSharedAthlete, startOfCalendar);
  loadingFlags(builder, { loading: [calendarActions.fetchCalendar] });
});

const ui = createReducer({ isWorkoutCalendarLoading: false }, (builder) => {
  loadingFlags(builder, { isWorkoutCalendarLoading: [calendarActions.fetchCalendar] });
});

export const workoutCalendarReducer = combineReducers({ data, ui });
