import { combineReducers, createReducer } from '@reduxjs/toolkit';
import type { CurrentUser } from '@/shared/types';

import { loadingFlags } from '@/store/operationActions';
import type { ServerFailure } from '@/store/serverFailure';
import { set } from '@/store/set';
import { updateProfileFulfilled } from '@/store/sharedActions';

import { type DaySummary, fetchWorkoutSession } from './sessionOperations';

type ProfileData = {
  /** The signed-in user as the profile last loaded or saved him; null after a failed load. */
  me: Partial<CurrentUser> | null;
  /** The summary on display; null after a failed load. */
  latestSession: Partial<DaySummary> | null;
  latestSessionError?: ServerFailure | null;
};

const initialData: ProfileData = { me: {}, latestSession: {} };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(updateProfileFulfilled, set('me'))
    .addCase(fetchWorkoutSession.fulfilled, (state, { payload }) => {
      state.latestSession = payload;
      state.latestSessionError = null;
    })
    .addCase(fetchWorkoutSession.rejected, (state, { payload }) => {
      state.latestSession = null;
      state.latestSessionError = payload;
    });
});

const ui = createReducer({ isLatestSessionLoading: false }, (builder) => {
  loadingFlags(builder, { isLatestSessionLoading: [fetchWorkoutSession] });
});

export const profileReducer = combineReducers({ data, ui });
