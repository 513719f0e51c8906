import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';

export const setDeviceToken = createAction<string>('SET_DEVICE_TOKEN');

/** This phone's address for push notifications. */
const data = createReducer({ deviceToken: null as string | null }, (builder) => {
  builder.addCase(setDeviceToken, (state, { payload }) => {
    state.deviceToken = payload;
  });
});
const ui = createReducer({}, () => {});

export const notificationsReducer = combineReducers({ data, ui });
