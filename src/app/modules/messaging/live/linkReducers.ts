import { combineReducers, createAction, createReducer } from '@reduxjs/toolkit';

import { set } from '@/store/set';

/** The live links to the service, by what they report. */
export type LinkName = 'messaging' | 'notifications';

export const linkActions = {
  messaging: {
    setAuthenticated: createAction<boolean>('SET_SOCKET_AUTHENTICATED'),
    setReconnectAttempts: createAction<number>('SET_RECONNECT_ATTEMPTS'),
  },
  notifications: {
    setAuthenticated: createAction<boolean>('SET_NOTIFICATION_SOCKETS_AUTHENTICATED'),
    setReconnectAttempts: createAction<number>('SET_NOTIFICATION_SOCKETS_RECONNECT_ATTEMPTS'),
  },
};

/** -1: the first connection is no retry. */
const closed = { isAuthenticated: false, reconnectAttempts: -1 };

const linkReducer = (name: LinkName) =>
  combineReducers({
    ui: createReducer(closed, (builder) => {
      builder
        .addCase(linkActions[name].setAuthenticated, (state, { payload }) => {
          state.isAuthenticated = payload;
          if (payload) state.reconnectAttempts = 0;
        })
        .addCase(linkActions[name].setReconnectAttempts, set('reconnectAttempts'));
    }),
  });

export const linkReducers = { messaging: linkReducer('messaging'), notifications: linkReducer('notifications') };
