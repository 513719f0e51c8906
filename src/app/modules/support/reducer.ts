import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { setSupportModalOpen } from '@/shared/state/actions';

type SupportData = {
  isSupportModalOpen: boolean;
  /** Fixed subject; "" lets the user type one. */
  lockedTitle: string;
  supportPage?: string | null;
};

const initialData: SupportData = { isSupportModalOpen: false, lockedTitle: '', supportPage: '' };

const data = createReducer(initialData, (builder) => {
  builder.addCase(setSupportModalOpen, (_, { payload }) => ({
    isSupportModalOpen: payload.isSupportModalOpen,
    lockedTitle: payload.lockedTitle || '',
    supportPage: payload.supportPage,
  }));
});

export const supportReducer = combineReducers({ data });
