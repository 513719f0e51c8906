import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import { set } from '@/store/set';

import {
  setIsExerciseInfoModalOpen,
  setOptOutModalOpen,
  setQuestionModalClose,
  setQuestionModalQuestion,
  setScienceTotalValue,
  setTimerCountdown,
  setTimerDuration,
  setTimerModalOpen,
} from '../actions';
import type { WorkoutsData } from '../workoutsState';

/** The state of the item screen's sheets. */
export function addEntryCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(setTimerDuration, (state, { payload, meta }) => {
      state.timerDuration = payload;
      state.timerCountdown = { left: payload * 1000, ...meta };
    })
    .addCase(setTimerCountdown, set('timerCountdown'))
    .addCase(setTimerModalOpen, (state, { payload }) => {
      state.isTimerModalOpen = payload;
      if (!payload) state.timerDuration = null;
    })

    .addCase(setOptOutModalOpen, set('isOptOutModalOpen'))
    .addCase(setIsExerciseInfoModalOpen, set('isExerciseInfoModalOpen'))

    .addCase(setQuestionModalQuestion, (state, { payload }) => {
      state.multiChoiceBottomSheet = { question: payload, isOpen: payload !== null };
    })
    .addCase(setQuestionModalClose, (state, { payload }) => {
      state.multiChoiceBottomSheet.isOpen = payload;
    })
    .addCase(setScienceTotalValue, set('scienceTotalValue'));
}
