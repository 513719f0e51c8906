import { openPage } from '@/shared/navigation/openPage';
import type { Day } from '@/shared/types';
import { useAppDispatch } from '@/store/hooks';

import { setIsViewingProgramLibrary } from '../actions';
import { setActiveWorkoutDate } from './calendarActions';

/** Opens a date in the day view, which may have shown a program before. */
export function useOpenDate() {
  const dispatch = useAppDispatch();
  return (date: Day) => {
    dispatch(setIsViewingProgramLibrary(false));
    dispatch(setActiveWorkoutDate(date));
    openPage('Workouts');
  };
}
