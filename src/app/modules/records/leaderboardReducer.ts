import { combineReducers, createReducer } from '@reduxjs/toolkit';
import type { Exercise } from '@/shared/types';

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
    .addCase(setIsReanimatedBottomSheetOpen, (state, { payload }) => {
      state.isReanimatedBottomSheetOpen = payload;
    })
    .addCase(setIsShareButtonClicked, (state, { payload }) => {
      state.isShareButtonClicked = payload;
    });
});

const ui = createReducer({ isLeaderboardLoading: false }, () => {});

export const leaderboardReducer = combineReducers({ data, ui });
