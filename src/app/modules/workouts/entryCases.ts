import type { ActionReducerMapBuilder, PayloadAction } from '@reduxjs/toolkit';

import {
  setExerciseInfoModalMedia,
  setExercisePreviewVideoUrl,
  setIsExerciseInfoModalOpen,
  setIsWorkoutMediaModalOpen,
  setMultiChoiceAnswer,
  setOptOutExerciseTypeFilter,
  setOptOutModalOpen,
  setOptOutReason,
  setOptOutSearchTerm,
  setProgressionStatus,
  setQuestionModalClose,
  setQuestionModalQuestion,
  setScienceTotalValue,
  setSelectedExerciseForTag,
  setSelectedExerciseSearchTerm,
  setSelectedOptOutExercise,
  setTimerDuration,
  setTimerModalOpen,
  workoutsActions,
} from './actions';
import type { WorkoutsData } from './workoutsState';

const HISTORY_PAGE = 5;

const set =
  <Field extends keyof WorkoutsData>(field: Field) =>
  (state: WorkoutsData, { payload }: PayloadAction<WorkoutsData[Field]>) => {
    state[field] = payload;
  };

/** The sheets and lists of the entry screen. */
export function addEntryCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(setTimerDuration, set('timerDuration'))
    .addCase(setTimerModalOpen, (state, { payload }) => {
      state.isTimerModalOpen = payload;
      if (!payload) state.timerDuration = null;
    })
    .addCase(workoutsActions.fetchTagExercises.fulfilled, set('exercisesForTag'))
    .addCase(setSelectedExerciseForTag, set('selectedTagExercise'))
    .addCase(setSelectedExerciseSearchTerm, set('tagSelectSearchTerm'))
    .addCase(setExercisePreviewVideoUrl, set('tagExerciseVideoPreviewUrl'))

    .addCase(setOptOutModalOpen, set('isOptOutModalOpen'))
    .addCase(setOptOutReason, set('optOutReason'))
    .addCase(setOptOutSearchTerm, set('optOutSearchTerm'))
    .addCase(setSelectedOptOutExercise, set('selectedOptOutExercise'))
    .addCase(setOptOutExerciseTypeFilter, set('optOutExerciseTypeFilter'))
    .addCase(workoutsActions.fetchAllLiftExercises.fulfilled, set('optOutAllExercises'))
    .addCase(workoutsActions.fetchSimilarExercises.fulfilled, (state, { payload }) => {
      state.similarExercisesForOptOut = payload;
      state.optOutExerciseTypeFilter = payload.length ? 'Similar To' : 'All';
    })
    .addCase(workoutsActions.fetchSimilarExercises.rejected, (state) => {
      state.similarExercisesForOptOut = [];
      state.optOutExerciseTypeFilter = 'All';
    })

    .addCase(workoutsActions.fetchDocument.fulfilled, set('currentDocument'))
    .addCase(setIsWorkoutMediaModalOpen, set('isWorkoutMediaModalOpen'))
    .addCase(setExerciseInfoModalMedia, set('exerciseInfoMedia'))
    .addCase(setIsExerciseInfoModalOpen, (state, { payload }) => {
      state.isExerciseInfoModalOpen = payload;
      if (!payload) state.exerciseInfoMedia = { type: '', url: '' };
    })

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
      const question = payload && { ...payload, maxAnswers: 1 as const };
      state.multiChoiceBottomSheet = { question, isOpen: question !== null };
    })
    .addCase(setQuestionModalClose, (state, { payload }) => {
      state.multiChoiceBottomSheet.isOpen = payload;
    })
    .addCase(setMultiChoiceAnswer, (state, { payload }) => {
      const { question } = state.multiChoiceBottomSheet;
      if (question) question.response = payload;
    })
    .addCase(setScienceTotalValue, set('scienceTotalValue'))
    .addCase(setProgressionStatus, set('progressionStatus'));
}
