import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import type { FormattedDate } from '@/shared/time/formattedDate';
import { AccountGroup, Exercise, type ExerciseType } from '@/shared/types';
import { loadActions } from '@/store/operationActions';

import { LeaderboardResult } from './types';

/** The journal and the feed load their own exercises and groups. */
export const leaderboardActions = {
  fetchExercises: loadActions('FETCH_TRACKED_EXERCISES', list(Exercise)),
  fetchGroups: loadActions('GET_LEADERBOARD_GROUPS', list(AccountGroup)),
  fetchLeaderboard: loadActions('FETCH_LEADERBOARD', list(LeaderboardResult)),
};

/** By the service's ids. Without filters the ranking has everybody's best of all time. */
export type LeaderboardFilters = {
  gender?: number;
  groupIds?: number[];
  /** Otherwise one of the groups is enough. */
  mustBeInAllGroups?: boolean;
  timeFrame?: number;
  dateRangeStart?: FormattedDate;
  dateRangeEnd?: FormattedDate;
};

/** Chooses an exercise, without filters. */
export const setSelectedExercise = createAction<Exercise>('SET_SELECTED_EXERCISE');
/** The type of the exercises to choose from. */
export const setExerciseTypeFilter = createAction<ExerciseType>('SET_LEADERBOARD_EXERCISE_TYPE');
export const setAppliedFilters = createAction<LeaderboardFilters>('SET_APPLIED_LEADERBOARD_FILTERS');
export const setIsReanimatedBottomSheetOpen = createAction<boolean>('IS_LEADERBOARD_REANIMATED_BOTTOM_SHEET_OPEN');
/** True while the results are being shared as a picture. */
export const setIsShareButtonClicked = createAction<boolean>('SET_SHARE_BUTTON_CLICKED');
