import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { AccountGroup, Exercise, ExerciseType } from '@/shared/types';
import { type Loaded, type LoadedPages, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import {
  type LeaderboardFilters,
  leaderboardActions,
  setAppliedFilters,
  setExerciseTypeFilter,
  setIsReanimatedBottomSheetOpen,
  setIsShareButtonClicked,
  setSelectedExercise,
} from './leaderboardActions';
import { RANKING_PAGE } from './leaderboardQuestion';
import { maxesActions } from './maxesActions';
import type { LeaderboardResult } from './types';

type LeaderboardData = {
  /** The exercises that have a leaderboard. */
  exercises: Loaded<Exercise[]>;
  /** The groups that have leaderboards. */
  allGroups: Loaded<AccountGroup[]>;
  exerciseType: ExerciseType;
  selectedExercise?: Exercise;
  appliedFilters: LeaderboardFilters;
  /** The results for `leaderboardQuestion`, best first. */
  leaderboardResults: LoadedPages<LeaderboardResult>;
  isReanimatedBottomSheetOpen: boolean;
  isShareButtonClicked: boolean;
};

const initialData: LeaderboardData = {
  exercises: {},
  allGroups: {},
  exerciseType: 'L',
  appliedFilters: {},
  leaderboardResults: {},
  isReanimatedBottomSheetOpen: false,
  isShareButtonClicked: false,
};

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSelectedExercise, (state, { payload }) => {
      Object.assign(state, {
        selectedExercise: payload,
        exerciseType: 'L',
        appliedFilters: {},
        leaderboardResults: {},
      });
    })
    .addCase(setExerciseTypeFilter, set('exerciseType'))
    .addCase(setAppliedFilters, set('appliedFilters'))
    .addCase(setIsReanimatedBottomSheetOpen, set('isReanimatedBottomSheetOpen'))
    .addCase(setIsShareButtonClicked, set('isShareButtonClicked'));
  // A new max may change the ranking, which loads again at the next visit.
  builder.addMatcher(
    isAnyOf(maxesActions.create.fulfilled, maxesActions.setActive.fulfilled, maxesActions.archive.fulfilled),
    ({ leaderboardResults }) => void delete leaderboardResults.at,
  );
  loadedFields(builder, {
    exercises: leaderboardActions.fetchExercises,
    allGroups: leaderboardActions.fetchGroups,
    leaderboardResults: { load: leaderboardActions.fetchLeaderboard, pageSize: RANKING_PAGE },
  });
});

export const leaderboardReducer = combineReducers({ data });
