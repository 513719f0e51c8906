import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';
import { set } from '@/store/set';

const setActiveModal = createAction<string | null>('SET_ACTIVE_MODAL');
const setDarkMode = createAction<boolean>('SET_DARK_MODE');

export const modalReducer = combineReducers({
  data: createReducer({ activeModal: null as string | null }, (builder) => {
    builder.addCase(setActiveModal, set('activeModal'));
  }),
});

export const layoutReducer = combineReducers({
  ui: createReducer({ isDarkModeActive: false }, (builder) => {
    builder.addCase(setDarkMode, set('isDarkModeActive'));
  }),
});
