import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { SessionSummary } from '@/modules/workouts';
import type { CurrentUser } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { profileActions, setIsPasswordResetBottomSheetOpen } from './actions';
import { fetchWorkoutSession } from './sessionOperations';

type ProfileData = {
  /** The signed-in user as the profile last loaded or saved him. Until then `currentUser` stands in. */
  me: Partial<CurrentUser>;
  /** The summary on display. */
  latestSession: Loaded<SessionSummary>;
  /** Whether the service is about to delete the account. */
  isBeingDeleted: Loaded<boolean>;
  isPasswordResetBottomSheetOpen: boolean;
};

const initialData: ProfileData = {
  me: {},
  latestSession: {},
  isBeingDeleted: {},
  isPasswordResetBottomSheetOpen: false,
};

const data = createReducer(initialData, (builder) => {
  const { fetchProfile, updateProfile, updateProfileImage, linkAccount } = profileActions;
  builder
    .addCase(setIsPasswordResetBottomSheetOpen, set('isPasswordResetBottomSheetOpen'))
    .addCase(profileActions.updateCommunicationSettings.fulfilled, (state, { payload }) => {
      state.me.userSettings = payload;
    })
    .addMatcher(
      isAnyOf(fetchProfile.fulfilled, updateProfile.fulfilled, updateProfileImage.fulfilled, linkAccount.fulfilled),
      set('me'),
    );
  loadedFields(builder, { latestSession: fetchWorkoutSession, isBeingDeleted: profileActions.checkDeletion });
});

export const profileReducer = combineReducers({ data });
