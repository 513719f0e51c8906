import { useAppDispatch } from '@/store/hooks';

import { moveActiveDate } from '../calendar/calendarOperations';
import { openWorkoutItem } from '../items/openItem';
import type { WorkoutItem } from '../types';
import { loadChosenDay, refreshChosenDay } from './dayOperations';

/** The actions of the day view. Its data: `useAppSelector(shownDay)`. */
export function useWorkouts() {
  const dispatch = useAppDispatch();
  return {
    handleLoadDay: () => void dispatch(loadChosenDay()),
    /** Resolves when the answer has come, or none will. */
    handleRefreshDay: async () => {
      await dispatch(refreshChosenDay());
    },
    /** Moves to the next date (1) or the one before (-1). A program's day stays. */
    handleMoveDate: (by: 1 | -1) => {
      dispatch(moveActiveDate(by));
    },
    /** False if the day with the item no longer shows: then nothing opens. */
    handleOpenItem: (item: WorkoutItem, sessionIndex: number, itemIndex: number): boolean =>
      dispatch(openWorkoutItem(item, sessionIndex, itemIndex)),
  };
}
