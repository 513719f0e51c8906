import { createAction } from '@reduxjs/toolkit';

import type { BatchResult } from '@/shared/types';
import { operationActions } from '@/store/operationActions';

import type { Conversation, ConversationMessage, NotificationAsset, NotificationRow, UnreadMessages } from './types';

export const messagingActions = {
  fetchUnreadMessageCount: operationActions<UnreadMessages>('FETCH_UNREAD_MESSAGE_COUNT'),
};

export const conversationsActions = {
  fetchConversationById: operationActions<Conversation>('FETCH_CONVERSATION_BY_ID'),
  fetchPlainConversationMessages: operationActions<ConversationMessage[], string>('FETCH_PLAIN_CONVERSATION_MESSAGES'),
  markAsRead: operationActions<BatchResult>('MARK_CONVERSATIONS_AS_READ'),
};

export const notificationsActions = {
  fetchNotificationAsset: operationActions<NotificationAsset>('FETCH_NOTIFICATION_ASSET'),
  updateNotification: operationActions<{ data: NotificationRow & NotificationAsset }>('UPDATE_NOTIFICATION'),
};

export type MessagingTab = 'conversations' | 'notifications';

/** Which list the hub shows. */
export const setActiveTab = createAction<MessagingTab>('SET_ACTIVE_TAB');
/** This phone's address for push notifications. */
export const setDeviceToken = createAction<string>('SET_DEVICE_TOKEN');
