import { combineReducers, createReducer } from '@reduxjs/toolkit';
import { set } from '@/store/set';

import { setFirstTime, setIsBodyMapBottomSheetOpen } from './actions';

const initialUi = {
  isBodyMapModalOpen: false,
  /** The tutorial is due. */
  firstTime: false,
};

const ui = createReducer(initialUi, (builder) => {
  builder.addCase(setIsBodyMapBottomSheetOpen, set('isBodyMapModalOpen')).addCase(setFirstTime, set('firstTime'));
});

export const bodyMapReducer = combineReducers({ data: createReducer({}, () => {}), ui });
