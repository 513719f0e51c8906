import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { set } from '@/store/set';

import { type MessagingTab, messagingActions, setActiveTab } from './actions';
import type { UnreadMessages } from './types';

type MessagingData = {
  activeTab: MessagingTab;
  unreadMessages: UnreadMessages | null;
  /** When the counts last arrived, in whole seconds. */
  lastUnreadMessageSync: number | null;
};

const initialMessaging: MessagingData = {
  activeTab: 'conversations',
  unreadMessages: null,
  lastUnreadMessageSync: null,
};

const messagingData = createReducer(initialMessaging, (builder) => {
  builder
    .addCase(setActiveTab, set('activeTab'))
    .addCase(messagingActions.fetchUnreadMessageCount.fulfilled, (state, { payload }) => {
      state.unreadMessages = payload;
      state.lastUnreadMessageSync = Math.floor(Date.now() / 1000);
    });
});

export const messagingReducer = combineReducers({ data: messagingData });
