import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import { type MessagingTab, messagingActions, setActiveTab } from './actions';
import type { UnreadMessages } from './types';

type MessagingData = {
  activeTab: MessagingTab;
  unreadMessages: Loaded<UnreadMessages>;
};

const initialMessaging: MessagingData = {
  activeTab: 'conversations',
  unreadMessages: {},
};

const messagingData = createReducer(initialMessaging, (builder) => {
  builder.addCase(setActiveTab, set('activeTab'));
  loadedFields(builder, { unreadMessages: messagingActions.fetchUnreadMessageCount });
});

export const messagingReducer = combineReducers({ data: messagingData });
