import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import { loadedFields } from '@/store/loaded';
import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';
import {
  connectionChange,
  journalEntriesDeleted,
  journalEntryCreated,
  journalEntryUpdated,
  journalNoteWritten,
  stateRestored,
} from '@/store/sharedActions';

import {
  clearWorkoutAlert,
  clearWorkoutsError,
  setDataEntryInputRefsCurrentIndex,
  setHiddenWorkoutsToggle,
  setIsEditingInput,
  setIsExpandedWorkoutSectionList,
  setWorkoutAlert,
  setWorkoutCalendarStripHeaderText,
  showHiddenWorkoutsToggle,
  workoutsActions,
} from './actions';
import { addDayCases } from './day/dayCases';
import { addEntryCases } from './items/entryCases';
import { addResultCases, dropJournalEntries, takeJournalEntry } from './items/resultCases';
import { initialData, initialUi } from './workoutsState';

const { fetchWorkouts, fetchProgramDay, submitWorkout } = workoutsActions;
const { fetchTagExercises, fetchSimilarExercises, fetchAllLiftExercises, fetchHistory } = workoutsActions;

/** Failures that the day view shows. The cards of the dashboard show their own. */
const isShownFailure = isAnyOf(fetchWorkouts.rejected, fetchProgramDay.rejected, submitWorkout.rejected);

const isDayOnItsWay = isAnyOf(
  fetchWorkouts.start,
  fetchWorkouts.fulfilled,
  fetchProgramDay.start,
  fetchProgramDay.fulfilled,
);

const data = createReducer(initialData, (builder) => {
  addDayCases(builder);
  addResultCases(builder);
  addEntryCases(builder);
  builder
    .addCase(setWorkoutCalendarStripHeaderText, set('workoutCalendarStripHeaderText'))
    .addCase(journalEntriesDeleted, (state, { payload }) => dropJournalEntries(state, payload))
    .addMatcher(isAnyOf(journalEntryCreated, journalNoteWritten, journalEntryUpdated), (state, { payload }) =>
      takeJournalEntry(state, payload),
    );
  loadedFields(builder, {
    exercisesForTag: fetchTagExercises,
    similarExercisesForOptOut: fetchSimilarExercises,
    optOutAllExercises: fetchAllLiftExercises,
    workoutHistory: { load: fetchHistory, pageSize: 5 },
  });
});

const ui = createReducer(initialUi, (builder) => {
  builder
    .addCase(stateRestored, (state, { payload }) => {
      state.hiddenWorkoutsToggle = payload.hiddenWorkoutsToggle ?? false;
    })
    .addCase(connectionChange, (state) => {
      state.workoutsError = null;
    })
    .addCase(clearWorkoutsError, (state) => {
      state.workoutsError = null;
    })
    .addCase(setWorkoutAlert, set('workoutAlert'))
    .addCase(clearWorkoutAlert, (state) => {
      state.workoutAlert = {};
    })
    .addCase(setIsExpandedWorkoutSectionList, (state, { payload }) => {
      state.isWorkoutSectionOpen[payload.id] = payload.isOpen;
    })
    .addCase(setDataEntryInputRefsCurrentIndex, set('dataEntryInputRefsCurrentIndex'))
    .addCase(setHiddenWorkoutsToggle, set('hiddenWorkoutsToggle'))
    .addCase(showHiddenWorkoutsToggle, set('showHiddenWorkoutsToggle'))
    .addCase(setIsEditingInput, set('isEditingInput'))
    // The day is asked for anew, or there after all.
    .addMatcher(isDayOnItsWay, (state) => {
      if (state.isDayMissing) state.workoutsError = null;
    })
    .addMatcher(isShownFailure, (state, action) => {
      state.workoutsError = action.payload || null;
      state.isDayMissing = !submitWorkout.rejected.match(action);
    });
  loadingFlags(builder, {
    isWorkoutsLoading: [fetchWorkouts, fetchProgramDay],
    isWorkoutSubmitLoading: [submitWorkout],
  });
});

export const workoutsReducer = combineReducers({ data, ui });
