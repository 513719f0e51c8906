import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { setFirstTime, setIsBodyMapBottomSheetOpen } from './actions';

const initialUi = {
  isBodyMapModalOpen: false,
  /** The tutorial is due. */
  firstTime: false,
};

const ui = createReducer(initialUi, (builder) => {
  builder
    .addCase(setIsBodyMapBottomSheetOpen, (state, { payload }) => {
      state.isBodyMapModalOpen = payload;
    })
    .addCase(setFirstTime, (state, { payload }) => {
      state.firstTime = payload;
    });
});

export const bodyMapReducer = combineReducers({ data: createReducer({}, () => {}), ui });
