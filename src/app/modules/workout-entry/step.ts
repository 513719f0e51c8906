import {
  navigateToNextWorkoutItem,
  navigateToPreviousWorkoutItem,
  setDataEntryInputRefsCurrentIndex,
  triggerWorkoutAnimation,
} from '@/modules/workouts';
import type { AppThunk } from '@/store/serverOperation';

import { type OpenItem, openItemOf, savePending } from './openItem';

/** Moves to the next item ("right") or the one before. Ignores presses until that shows. */
export const stepFrom =
  (openItem: OpenItem, direction: 'left' | 'right'): AppThunk =>
  (dispatch, getState) => {
    const { isNextButtonEnabled, isPreviousButtonEnabled } = getState().workouts.data;
    const isPossible = direction === 'right' ? isNextButtonEnabled : isPreviousButtonEnabled;
    if (!isPossible || openItemOf(getState())?.id !== openItem.id) return;
    dispatch(savePending(openItem));
    dispatch(setDataEntryInputRefsCurrentIndex(undefined));
    dispatch(triggerWorkoutAnimation(direction));
    dispatch(direction === 'right' ? navigateToNextWorkoutItem() : navigateToPreviousWorkoutItem());
  };
