import { useAppDispatch } from '@/store/hooks';

import { moveActiveDate } from '../calendar/calendarOperations';
import { openWorkoutItem } from '../items/openItem';
import type { WorkoutItem } from '../types';
import { loadChosenDay, refreshChosenDay } from './dayOperations';

/** What the day view does. What it shows: `useAppSelector(shownDay)`. */
export function useWorkouts() {
  const dispatch = useAppDispatch();
  return {
    handleLoadDay: () => void dispatch(loadChosenDay()),
    /** Ends when the answer has come, or none will. */
    handleRefreshDay: async () => {
      await dispatch(refreshChosenDay());
    },
    /** A swipe: to the next date (1) or the one before (-1). A day of a program stays. */
    handleMoveDate: (by: 1 | -1) => {
      dispatch(moveActiveDate(by));
    },
    /** False: the day that held the item no longer shows, and nothing opens. */
    handleOpenItem: (item: WorkoutItem, sessionIndex: number, itemIndex: number): boolean =>
      dispatch(openWorkoutItem(item, sessionIndex, itemIndex)),
  };
}
