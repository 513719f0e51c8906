import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { setSupportModalOpen } from '@/shared/state/actions';
import { loadingFlags } from '@/store/operationActions';

import { supportActions } from './actions';

type SupportData = {
  isSupportModalOpen: boolean;
  /** Fixed subject; "" lets the user type one. */
  lockedTitle: string;
  supportPage?: string | null;
};

const initialData: SupportData = { isSupportModalOpen: false, lockedTitle: '', supportPage: '' };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setSupportModalOpen, (_, { payload }) => ({
      isSupportModalOpen: payload.isSupportModalOpen,
      lockedTitle: payload.lockedTitle || '',
      supportPage: payload.supportPage,
    }))
    .addCase(supportActions.submitSupport.fulfilled, (state) => {
      state.isSupportModalOpen = false;
    });
});

const ui = createReducer({ isSupportSubmitting: false }, (builder) => {
  loadingFlags(builder, { isSupportSubmitting: [supportActions.submitSupport] });
});

export const supportReducer = combineReducers({ data, ui });
