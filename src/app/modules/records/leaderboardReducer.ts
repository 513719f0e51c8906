import { combineReducers, createReducer } from '@reduxjs/toolkit';
import type { Exercise } from '@/shared/types';
import { set } from '@/store/set';

import { setIsReanimatedBottomSheetOpen, setIsShareButtonClicked } from './leaderboardActions';
import type { LeaderboardResult } from './types';

type LeaderboardData = {
  selectedExercise?: Exercise;
  leaderboardResults: LeaderboardResult[];
  isReanimatedBottomSheetOpen: boolean;
  isShareButtonClicked: boolean;
};

const initialData: LeaderboardData = {
  leaderboardResults: [],
  isReanimatedBottomSheetOpen: false,
  isShareButtonClicked: false,
};

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setIsReanimatedBottomSheetOpen, set('isReanimatedBottomSheetOpen'))
    .addCase(setIsShareButtonClicked, set('isShareButtonClicked'));
});

const ui = createReducer({ isLeaderboardLoading: false }, () => {});

export const leaderboardReducer = combineReducers({ data, ui });
