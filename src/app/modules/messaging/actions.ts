import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { UnreadMessages } from './types';

export const messagingActions = {
  fetchUnreadMessageCount: operationActions<UnreadMessages>('FETCH_UNREAD_MESSAGE_COUNT'),
};

export type MessagingTab = 'conversations' | 'notifications';

/** Which list the hub shows. */
export const setActiveTab = createAction<MessagingTab>('SET_ACTIVE_TAB');
