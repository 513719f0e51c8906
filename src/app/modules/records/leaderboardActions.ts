import { createAction } from '@reduxjs/toolkit';

import type { FormattedDate } from '@/shared/time/formattedDate';
import type { AccountGroup, Exercise, ExerciseType } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { LeaderboardResult } from './types';

/** The journal and the feed load exercises and groups of their own. */
export const leaderboardActions = {
  fetchExercises: operationActions<Exercise[]>('FETCH_TRACKED_EXERCISES'),
  fetchGroups: operationActions<AccountGroup[]>('GET_LEADERBOARD_GROUPS'),
  fetchLeaderboard: operationActions<LeaderboardResult[]>('FETCH_LEADERBOARD'),
};

/** By the numbers of the service. Without any of them the ranking holds everybody's best of all time. */
export type LeaderboardFilters = {
  gender?: number;
  groupIds?: number[];
  /** Otherwise one of the groups is enough. */
  mustBeInAllGroups?: boolean;
  timeFrame?: number;
  dateRangeStart?: FormattedDate;
  dateRangeEnd?: FormattedDate;
};

/** Begins anew, without filters. */
export const setSelectedExercise = createAction<Exercise>('SET_SELECTED_EXERCISE');
/** Of the exercises to choose from. */
export const setExerciseTypeFilter = createAction<ExerciseType>('SET_LEADERBOARD_EXERCISE_TYPE');
export const setAppliedFilters = createAction<LeaderboardFilters>('SET_APPLIED_LEADERBOARD_FILTERS');
export const setIsReanimatedBottomSheetOpen = createAction<boolean>('IS_LEADERBOARD_REANIMATED_BOTTOM_SHEET_OPEN');
/** The results are shared as a picture; false once that has ended. */
export const setIsShareButtonClicked = createAction<boolean>('SET_SHARE_BUTTON_CLICKED');
