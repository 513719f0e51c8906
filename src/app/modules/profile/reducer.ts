import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { SessionSummary } from '@/modules/workouts';
import type { CurrentUser } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';
import { updateProfileFulfilled } from '@/store/sharedActions';

import { fetchWorkoutSession } from './sessionOperations';

type ProfileData = {
  /** The signed-in user as the profile last loaded or saved him; null after a failed load. */
  me: Partial<CurrentUser> | null;
  /** The summary on display. */
  latestSession: Loaded<SessionSummary>;
};

const initialData: ProfileData = { me: {}, latestSession: {} };

const data = createReducer(initialData, (builder) => {
  builder.addCase(updateProfileFulfilled, set('me'));
  loadedFields(builder, { latestSession: fetchWorkoutSession });
});

export const profileReducer = combineReducers({ data });
