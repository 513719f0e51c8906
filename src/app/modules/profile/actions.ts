import { createAction } from '@reduxjs/toolkit';

import { flag } from '@/platform/schema';
import { CurrentUser } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';
import { profileLoaded, updateProfileFulfilled } from '@/store/sharedActions';

/** Whether the account is about to be deleted. Without an answer it is not. */
export const IsBeingDeleted: typeof flag = {
  ...flag,
  read: (sent) => flag.read((sent as { isBeingDeleted?: unknown }).isBeingDeleted ?? sent),
};

export const profileActions = {
  fetchProfile: loadActions('FETCH_PROFILE', CurrentUser, { fulfilled: profileLoaded.type }),
  updateProfile: operationActions<CurrentUser>('UPDATE_PROFILE', {
    fulfilled: updateProfileFulfilled.type,
    rejected: 'UPDATE_PROFILE_FAILED',
  }),
  updateProfileImage: operationActions<CurrentUser>('UPDATE_PROFILE_IMAGE', {
    fulfilled: 'UPDATE_PROFILE_IMAGE',
    rejected: 'UPDATE_PROFILE_IMAGE_FAILED',
  }),
  updateCommunicationSettings: operationActions<CurrentUser>('UPDATE_COMMUNICATION_SETTINGS', {
    fulfilled: 'UPDATE_COMMUNICATION_SETTINGS',
    rejected: 'UPDATE_COMMUNICATION_SETTINGS_FAILED',
  }),
  /** Links or unlinks a Google or Apple account. */
  linkAccount: operationActions<CurrentUser>('LINK_ACCOUNT'),
  checkDeletion: loadActions('CHECK_ACCOUNT_DELETE_STATUS', IsBeingDeleted),
  submitDeletion: operationActions('SUBMIT_ACCOUNT_DELETION'),
  cancelDeletion: operationActions('CANCEL_ACCOUNT_DELETION'),
};

/** Forgets whether the account is being deleted. */
export const forgetDeletion = createAction('FORGET_DELETION');
export const setIsPasswordResetBottomSheetOpen = createAction<boolean>('IS_PASSWORD_RESET_BOTTOM_SHEET_OPEN');
