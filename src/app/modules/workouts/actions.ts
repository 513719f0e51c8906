import { createAction } from '@reduxjs/toolkit';

import type { Day } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { SubmitWorkoutItemResponse } from './types';

export const workoutsActions = {
  submitWorkout: operationActions<SubmitWorkoutItemResponse, string>('SUBMIT_WORKOUT'),
};

export const setActiveWorkoutDate = createAction<Day>('SET_ACTIVE_WORKOUT_DATE');
/** Program mode: the day view shows a day of a program instead of a date. */
export const setIsViewingProgramLibrary = createAction<boolean>('SET_IS_VIEWING_PROGRAM_LIBRARY');
