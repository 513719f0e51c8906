import {
  navigateToNextWorkoutItem,
  navigateToPreviousWorkoutItem,
  setDataEntryInputRefsCurrentIndex,
  triggerWorkoutAnimation,
} from '@/modules/workouts';
import type { AppThunk } from '@/store/serverOperation';

import { type Entry, openEntry, savePending } from './entry';

/** Moves to the next item ("right") or the one before. Ignores presses until that shows. */
export const stepFrom =
  (entry: Entry, direction: 'left' | 'right'): AppThunk =>
  (dispatch, getState) => {
    const { isNextButtonEnabled, isPreviousButtonEnabled } = getState().workouts.data;
    const isPossible = direction === 'right' ? isNextButtonEnabled : isPreviousButtonEnabled;
    if (!isPossible || openEntry(getState())?.id !== entry.id) return;
    dispatch(savePending(entry));
    dispatch(setDataEntryInputRefsCurrentIndex(undefined));
    dispatch(triggerWorkoutAnimation(direction));
    dispatch(direction === 'right' ? navigateToNextWorkoutItem() : navigateToPreviousWorkoutItem());
  };
