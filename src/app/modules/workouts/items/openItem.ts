import { createSelector } from '@reduxjs/toolkit';

import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { holdDay, navigateToPrevious, setCurrentWorkoutItem, setSessionIndexes } from '../actions';
import { shownDay } from '../day/chosenDay';
import type { ItemAddress } from '../operations';
import type { WorkoutItem } from '../types';

/** Opens an item of the shown day. False if another day has just replaced that. */
export const openWorkoutItem =
  (item: WorkoutItem, sessionIndex: number, itemIndex: number): AppThunk<boolean> =>
  (dispatch, getState) => {
    const day = shownDay(getState());
    if (day?.sections[sessionIndex]?.[itemIndex]?.id !== item.id) return false;
    dispatch(holdDay(day));
    dispatch(setCurrentWorkoutItem(item));
    dispatch(setSessionIndexes(sessionIndex, itemIndex));
    return true;
  };

/** The address to which the open item is saved, by the day from which it was opened. */
export const openItemAddress: (state: RootState) => ItemAddress | undefined = createSelector(
  [
    ({ workouts }: RootState) => workouts.data.currentWorkoutItem,
    ({ workouts }: RootState) => workouts.data.currentItemDay,
    ({ auth }: RootState) => auth.data.currentUser.id as number,
    ({ auth }: RootState) => auth.data.currentUser.accountCode as number,
    ({ workoutCalendar }: RootState) => workoutCalendar.data.activeWorkoutDate,
  ],
  (item, day, id, accountCode, activeDate) => {
    if (!item || !day) return undefined;
    return {
      currentUser: { id, accountCode },
      userId: day.userId,
      accountCode,
      workoutDate: day.date ?? activeDate,
      assignedWorkoutId: item.assignedId,
      isViewingProgramLibrary: day.dayBasedProgramId !== undefined,
      ...(day.dayBasedProgramId !== undefined && { dayBasedProgramId: day.dayBasedProgramId, dayNum: day.dayNum }),
      saveDataId: item.saveDataId,
    };
  },
);

export const navigateToPreviousWorkoutItem = (): AppThunk => (dispatch, getState) => {
  const { currentWorkout, currentWorkoutItem } = getState().workouts.data;
  const workoutItems = currentWorkout?.workoutItems ?? [];
  const keyOf = (item: WorkoutItem | null) => item?.assignedId ?? item?.saveDataId;
  const currentIndex = workoutItems.findIndex((item) => keyOf(item) === keyOf(currentWorkoutItem));
  dispatch(navigateToPrevious({ currentIndex, currentWorkoutItem, workoutItems }));
};
