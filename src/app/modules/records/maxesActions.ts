import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { FormattedDate } from '@/shared/time/formattedDate';
import type { ExerciseType } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import { CurrentMax, ExerciseDetails, MaxHistoryEntry, UserMax } from './types';

/** One entry of the history at `path`. */
export type ChangedMax = { path: string; id: number };
/** `entry`: the new max as the service has stored it, if the answer holds it. */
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
/** Closed, the search forgets its text. */
export const toggleSearch = createAction<boolean>('TOGGLE_SEARCH');
export const setSearchTerm = createAction<string>('SET_SEARCH_TERM');

/** What histories are narrowed to. It stays from one exercise to the next. */
export type MaxDates = { start?: FormattedDate; end?: FormattedDate };
export const setMaxDates = createAction<MaxDates>('SET_MAX_DATES');
