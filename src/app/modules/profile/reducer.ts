import { combineReducers, createReducer, isAnyOf } from '@reduxjs/toolkit';

import type { CurrentUser, SessionSummary } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';
import { healthSettingsSaved } from '@/store/sharedActions';

import { forgetDeletion, profileActions, setIsPasswordResetBottomSheetOpen } from './actions';
import { ME } from './me';
import { fetchWorkoutSession } from './sessionOperations';

type ProfileData = {
  /** The signed-in user as the profile loaded or saved him last. */
  me: Loaded<CurrentUser>;
  /** The summary that shows. */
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
  const { updateProfile, updateProfileImage, updateCommunicationSettings, linkAccount } = profileActions;
  builder
    .addCase(setIsPasswordResetBottomSheetOpen, set('isPasswordResetBottomSheetOpen'))
    .addCase(forgetDeletion, (state) => {
      state.isBeingDeleted = {};
    })
    .addMatcher(
      isAnyOf(
        updateProfile.fulfilled,
        updateProfileImage.fulfilled,
        updateCommunicationSettings.fulfilled,
        linkAccount.fulfilled,
        healthSettingsSaved,
      ),
      (state, { payload }) => {
        Object.assign(state.me, { data: payload, question: ME });
      },
    );
  loadedFields(builder, {
    me: profileActions.fetchProfile,
    latestSession: fetchWorkoutSession,
    isBeingDeleted: profileActions.checkDeletion,
  });
});

export const profileReducer = combineReducers({ data });
