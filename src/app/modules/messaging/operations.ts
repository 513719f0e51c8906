import { authedClient, recordOf } from '@/platform/http';
import type { BatchResult } from '@/shared/types';
import { loadFrom } from '@/store/loadFrom';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import { conversationsActions, messagingActions, notificationsActions } from './actions';
import type { Conversation, NotificationAsset, NotificationRow, UnreadMessages } from './types';

const FRESH_SECONDS = 3;

/** How much is unread. Counts that have just arrived are not asked for again, unless they are known to have changed. */
export const fetchUnreadMessageCount =
  (isForced = false): AppThunk =>
  (dispatch, getState) => {
    const { lastUnreadMessageSync } = getState().messaging.data;
    if (!isForced && Date.now() / 1000 - (lastUnreadMessageSync ?? 0) < FRESH_SECONDS) return;
    void dispatch(
      serverOperation({
        actions: messagingActions.fetchUnreadMessageCount,
        place: 'unreadMessages',
        request: async () => recordOf(await authedClient.get<UnreadMessages>('me/messages/unread')),
      }),
    );
  };

// ---- conversations

const conversationsPath = (accountCode: number) => `/me/accounts/${accountCode}/conversations`;

/** Opens a conversation. */
export const fetchConversationById = (accountCode: number, id: number) =>
  serverOperation({
    actions: conversationsActions.fetchConversationById,
    place: 'activeConversation',
    request: async () =>
      recordOf(await authedClient.get<Conversation>(`${conversationsPath(accountCode)}/${id}`), 'id'),
  });

/** The newest messages of a conversation. */
export const fetchPlainConversationMessages = (accountCode: number, id: number) =>
  loadFrom(
    conversationsActions.fetchPlainConversationMessages,
    `${conversationsPath(accountCode)}/${id}/messages?pageSize=15`,
    { page: 1, fallback: 'An Unknown Error Occurred' },
  );

export const markAsRead = ({ accountCode, readArray }: { accountCode: number; readArray: number[] }) =>
  serverOperation({
    actions: conversationsActions.markAsRead,
    request: async () =>
      recordOf(
        await authedClient.patch<BatchResult>(`${conversationsPath(accountCode)}/read`, readArray),
        'successful',
      ),
    next: (_, { dispatch }) => dispatch(fetchUnreadMessageCount(true)),
  });

// ---- notifications

type NotificationKey = Pick<NotificationRow, 'accountCode' | 'id'>;

const notificationPath = ({ accountCode, id }: NotificationKey) => `/me/accounts/${accountCode}/notifications/${id}`;

/** What one notification says. It may be of another of the user's organisations. */
export const fetchNotificationAssetDetailsNew = (notification: NotificationKey) =>
  serverOperation({
    actions: notificationsActions.fetchNotificationAsset,
    place: 'notificationAsset',
    request: async () => recordOf(await authedClient.get<NotificationAsset>(notificationPath(notification)), 'id'),
  });

export const updateNotification = (accountCode: number, id: number, body: { read: boolean }) =>
  serverOperation({
    actions: notificationsActions.updateNotification,
    request: async () => {
      const path = notificationPath({ accountCode, id });
      return { data: recordOf(await authedClient.put<NotificationRow & NotificationAsset>(path, body), 'id') };
    },
    next: (_, { dispatch }) => dispatch(fetchUnreadMessageCount(true)),
  });
