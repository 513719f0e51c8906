import { createAction } from '@reduxjs/toolkit';

import type { ExerciseDetails } from '@/modules/workouts';
import type { FormattedDate } from '@/shared/time/formattedDate';
import type { ExerciseType } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { MaxHistoryEntry, UserMax } from './types';

/** One entry of the history at `path`. */
export type ChangedMax = { path: string; id: number };
/** `entry`: the new max as the service has stored it, if the answer holds it. */
type NewEntry = { path: string; entry: MaxHistoryEntry | undefined };

export const maxesActions = {
  fetchUserMaxes: operationActions<UserMax[]>('FETCH_USER_MAXES'),
  fetchHistory: operationActions<MaxHistoryEntry[]>('FETCH_MAX_HISTORY'),
  fetchMax: operationActions<UserMax>('FETCH_MAX_FOR_EXERCISE'),
  fetchDetails: operationActions<ExerciseDetails>('FETCH_EXERCISE_DETAILS'),
  setActive: operationActions<ChangedMax, string>('SET_MAX_AS_ACTIVE'),
  archive: operationActions<ChangedMax, string>('SET_MAX_AS_ARCHIVED'),
  create: operationActions<NewEntry, string>('CREATE_MAX'),
};

export const setSelectedExerciseType = createAction<ExerciseType>('SET_SELECTED_EXERCISE_TYPE');
/** Hides exercises without a max. */
export const setMaxesFilter = createAction<boolean>('SET_MAXES_FILTER');
/** Closed, the search forgets its text. */
export const toggleSearch = createAction<boolean>('TOGGLE_SEARCH');
export const setSearchTerm = createAction<string>('SET_SEARCH_TERM');

/** What histories are narrowed to. It stays from one exercise to the next. */
export type MaxDates = { start?: FormattedDate; end?: FormattedDate };
export const setMaxDates = createAction<MaxDates>('SET_MAX_DATES');
