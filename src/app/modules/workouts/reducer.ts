import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { today } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { loadingFlags } from '@/store/operationActions';
import { changeAccountCode, stateRestored } from '@/store/sharedActions';

import { setActiveWorkoutDate, setIsViewingProgramLibrary, workoutsActions } from './actions';

type WorkoutsData = { isViewingProgramLibrary: boolean; workoutsError: string | null };

const initialData: WorkoutsData = { isViewingProgramLibrary: false, workoutsError: null };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setIsViewingProgramLibrary, (state, { payload }) => {
      state.isViewingProgramLibrary = payload;
    })
    .addCase(workoutsActions.submitWorkout.rejected, (state, { payload }) => {
      state.workoutsError = payload;
    })
    .addCase(changeAccountCode, () => initialData);
});

/** `hiddenWorkoutsToggle`: a coach's choice, the only field that is saved. */
const ui = createReducer({ hiddenWorkoutsToggle: false, isWorkoutSubmitLoading: false }, (builder) => {
  builder.addCase(stateRestored, (state, { payload }) => {
    state.hiddenWorkoutsToggle = payload.hiddenWorkoutsToggle ?? false;
  });
  loadingFlags(builder, { isWorkoutSubmitLoading: [workoutsActions.submitWorkout] });
});

export const workoutsReducer = combineReducers({ data, ui });

const startOfCalendar = (): { activeWorkoutDate: Day } => ({ activeWorkoutDate: today() });

const calendarData = createReducer(startOfCalendar, (builder) => {
  builder
    .addCase(setActiveWorkoutDate, (state, { payload }) => {
      state.activeWorkoutDate = payload;
    })
    .addCase(changeAccountCode, startOfCalendar)
    .addMatcher(({ type }) => type === 'SET_SHARED_ATHLETE' || type === 'CLEAR_SHARED_ATHLETE', startOfCalendar);
});

export const workoutCalendarReducer = combineReducers({ data: calendarData, ui: createReducer({}, () => {}) });
