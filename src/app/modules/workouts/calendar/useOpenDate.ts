import { openPage } from '@/shared/navigation/openPage';
import type { Day } from '@/shared/types';
import { useAppDispatch } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { setIsViewingProgramLibrary } from '../actions';
import { setActiveWorkoutDate } from './calendarActions';

/** Chooses a date for the day view, which may have shown a program before. */
export const chooseDate =
  (date: Day): AppThunk =>
  (dispatch) => {
    dispatch(setIsViewingProgramLibrary(false));
    dispatch(setActiveWorkoutDate(date));
  };

/** Opens a date in the day view. */
export function useOpenDate() {
  const dispatch = useAppDispatch();
  return (date: Day) => {
    dispatch(chooseDate(date));
    openPage('Workouts');
  };
}
