import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { FormattedDate } from '@/shared/time/formattedDate';
import type { ExerciseType } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import { CurrentMax, ExerciseDetails, MaxHistoryEntry, UserMax } from './types';

/** An entry of the history at `path`. */
export type ChangedMax = { path: string; id: number };
/** `entry`: the new max as stored, if the answer has it. */
type NewEntry = { path: string; entry: MaxHistoryEntry | undefined };

export const maxesActions = {
  fetchUserMaxes: loadActions('FETCH_USER_MAXES', list(UserMax)),
  fetchHistory: loadActions('FETCH_MAX_HISTORY', list(MaxHistoryEntry)),
  fetchMax: loadActions('FETCH_MAX_FOR_EXERCISE', CurrentMax),
  fetchDetails: loadActions('FETCH_EXERCISE_DETAILS', ExerciseDetails),
  setActive: operationActions<ChangedMax, string>('SET_MAX_AS_ACTIVE'),
  archive: operationActions<ChangedMax, string>('SET_MAX_AS_ARCHIVED'),
  create: operationActions<NewEntry, string>('CREATE_MAX'),
};

export const setSelectedExerciseType = createAction<ExerciseType>('SET_SELECTED_EXERCISE_TYPE');
/** Hides exercises without a max. */
export const setMaxesFilter = createAction<boolean>('SET_MAXES_FILTER');
/** Closing the search clears its text. */
export const toggleSearch = createAction<boolean>('TOGGLE_SEARCH');
export const setSearchTerm = createAction<string>('SET_SEARCH_TERM');

/** The range of days that histories show, for all exercises. */
export type MaxDates = { start?: FormattedDate; end?: FormattedDate };
export const setMaxDates = createAction<MaxDates>('SET_MAX_DATES');
