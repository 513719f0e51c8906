import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { type LoadedPages, loadedFields } from '@/store/loaded';
import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';

import {
  conversationsActions,
  type MessagingTab,
  messagingActions,
  notificationsActions,
  setActiveTab,
  setDeviceToken,
} from './actions';
import type { Conversation, ConversationMessage, NotificationAsset, UnreadMessages } from './types';

// ---- what both lists share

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

// ---- conversations

type ConversationsData = {
  /** The open one; a record without fields: none. */
  activeConversation: Conversation | Record<string, never>;
  /** Newest first. */
  plainConversationMessages: LoadedPages<ConversationMessage>;
};

const initialConversations: ConversationsData = {
  activeConversation: {},
  plainConversationMessages: {},
};

const conversationsData = createReducer(initialConversations, (builder) => {
  builder.addCase(conversationsActions.fetchConversationById.fulfilled, set('activeConversation'));
  loadedFields(
    builder,
    { plainConversationMessages: conversationsActions.fetchPlainConversationMessages },
    { pageSize: 15 },
  );
});

type ConversationsUi = { fetchConvoError: string | null };

const conversationsUi = createReducer<ConversationsUi>({ fetchConvoError: null }, (builder) => {
  builder.addCase(conversationsActions.fetchPlainConversationMessages.rejected, set('fetchConvoError'));
});

export const conversationsReducer = combineReducers({ data: conversationsData, ui: conversationsUi });

// ---- notifications

type NotificationsData = {
  deviceToken: string | null;
  /** The notification that is being viewed; a record without fields while it loads. */
  notificationAsset: NotificationAsset | Record<string, never>;
  notificationAssetError: string | null;
};

const initialNotifications: NotificationsData = {
  deviceToken: null,
  notificationAsset: {},
  notificationAssetError: null,
};

const { fetchNotificationAsset, updateNotification } = notificationsActions;

const notificationsData = createReducer(initialNotifications, (builder) => {
  builder
    .addCase(setDeviceToken, set('deviceToken'))
    .addCase(fetchNotificationAsset.start, (state) => {
      state.notificationAsset = {};
      state.notificationAssetError = null;
    })
    .addCase(fetchNotificationAsset.fulfilled, set('notificationAsset'))
    .addCase(fetchNotificationAsset.rejected, (state) => {
      state.notificationAssetError = 'Content is no longer available. Click below to delete this notification.';
    })
    .addCase(updateNotification.fulfilled, (state, { payload }) => {
      state.notificationAsset = payload.data;
    });
});

const notificationsUi = createReducer({ isAssetLoading: false }, (builder) => {
  loadingFlags(builder, { isAssetLoading: [fetchNotificationAsset] });
});

export const notificationsReducer = combineReducers({ data: notificationsData, ui: notificationsUi });
