import { waitFor } from '@testing-library/react-native';

import { startApp } from '../../../../tests/unit/app';
import {
  fetchConversationById,
  fetchNotificationAssetDetailsNew,
  fetchPlainConversationMessages,
  fetchUnreadMessageCount,
  markAsRead,
  updateNotification,
} from './operations';

test('what is read counts no longer, and the counts are not asked for again at once', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  const unread = () => store.getState().messaging.data.unreadMessages;

  store.dispatch(fetchUnreadMessageCount());
  await waitFor(() => expect(unread()).toEqual({ conversationsUnread: 1, notificationsUnread: 2 }));
  service.clearRequests();
  jest.setSystemTime(Date.now() + 1000);
  store.dispatch(fetchUnreadMessageCount());
  await store.dispatch(markAsRead({ accountCode: 500, readArray: [1] }));
  await store.dispatch(updateNotification(500, 1, { read: true }));
  await waitFor(() => expect(unread()).toEqual({ conversationsUnread: 0, notificationsUnread: 1 }));
  expect(service.requests().map(({ path }) => path)).toEqual([
    '/me/accounts/500/conversations/read',
    '/me/messages/unread',
    '/me/accounts/500/notifications/1',
    '/me/messages/unread',
  ]);
});

test('a conversation and a notification open by their ids', async () => {
  const { store } = await startApp('ann.lee@example.test');
  await store.dispatch(fetchConversationById(500, 1));
  await store.dispatch(fetchPlainConversationMessages(500, 1));
  expect(store.getState().conversations.data).toMatchObject({
    activeConversation: { title: 'Cole Hart' },
    plainConversationMessages: { data: [{ messageBody: 'Please bring your own belt.' }, {}, {}] },
  });

  await store.dispatch(fetchNotificationAssetDetailsNew({ accountCode: 500, id: 1 }));
  expect(store.getState().notifications.data.notificationAsset).toMatchObject({ actionButtonText: 'View Post' });
  await store.dispatch(fetchNotificationAssetDetailsNew({ accountCode: 500, id: 99 }));
  expect(store.getState().notifications.data).toMatchObject({
    notificationAsset: {},
    notificationAssetError: 'Content is no longer available. Click below to delete this notification.',
  });
});
