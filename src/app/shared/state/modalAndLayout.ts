import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';

const setActiveModal = createAction<string | null>('SET_ACTIVE_MODAL');
const setDarkMode = createAction<boolean>('SET_DARK_MODE');

export const modalReducer = combineReducers({
  data: createReducer({ activeModal: null as string | null }, (builder) => {
    builder.addCase(setActiveModal, (state, { payload }) => {
      state.activeModal = payload;
    });
  }),
});

export const layoutReducer = combineReducers({
  ui: createReducer({ isDarkModeActive: false }, (builder) => {
    builder.addCase(setDarkMode, (state, { payload }) => {
      state.isDarkModeActive = payload;
    });
  }),
});
