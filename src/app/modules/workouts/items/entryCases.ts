import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { set } from '@/store/set';

import {
  setIsExerciseInfoModalOpen,
  setIsWorkoutMediaModalOpen,
  setOptOutModalOpen,
  setQuestionModalClose,
  setQuestionModalQuestion,
  setScienceTotalValue,
  setTimerDuration,
  setTimerModalOpen,
  workoutsActions,
} from '../actions';
import type { WorkoutsData } from '../workoutsState';

const HISTORY_PAGE = 5;

/** The sheets and lists of the entry screen. */
export function addEntryCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(setTimerDuration, set('timerDuration'))
    .addCase(setTimerModalOpen, (state, { payload }) => {
      state.isTimerModalOpen = payload;
      if (!payload) state.timerDuration = null;
    })
    .addCase(workoutsActions.fetchTagExercises.fulfilled, set('exercisesForTag'))

    .addCase(setOptOutModalOpen, set('isOptOutModalOpen'))
    .addCase(workoutsActions.fetchAllLiftExercises.fulfilled, set('optOutAllExercises'))
    .addCase(workoutsActions.fetchSimilarExercises.fulfilled, set('similarExercisesForOptOut'))
    .addCase(workoutsActions.fetchSimilarExercises.rejected, (state) => {
      state.similarExercisesForOptOut = [];
    })

    .addCase(setIsWorkoutMediaModalOpen, set('isWorkoutMediaModalOpen'))
    .addCase(setIsExerciseInfoModalOpen, set('isExerciseInfoModalOpen'))

    .addCase(workoutsActions.fetchHistory.start, (state) => {
      state.isEndOfWorkoutHistoryList = false;
      state.workoutHistoryPage = 1;
    })
    .addCase(workoutsActions.fetchHistory.fulfilled, (state, { payload }) => {
      state.workoutHistory = payload;
      state.workoutHistoryPage = 1;
      state.isEndOfWorkoutHistoryList = payload.length < HISTORY_PAGE;
    })
    .addCase(workoutsActions.fetchHistory.rejected, (state) => {
      state.workoutHistory = [];
      state.workoutHistoryPage = 1;
    })
    .addCase(workoutsActions.fetchMoreHistory.fulfilled, (state, { payload }) => {
      state.workoutHistory.push(...payload);
      state.workoutHistoryPage = (state.workoutHistoryPage ?? 1) + 1;
      state.isEndOfWorkoutHistoryList = payload.length < HISTORY_PAGE;
    })

    .addCase(setQuestionModalQuestion, (state, { payload }) => {
      state.multiChoiceBottomSheet = { question: payload, isOpen: payload !== null };
    })
    .addCase(setQuestionModalClose, (state, { payload }) => {
      state.multiChoiceBottomSheet.isOpen = payload;
    })
    .addCase(setScienceTotalValue, set('scienceTotalValue'));
}
