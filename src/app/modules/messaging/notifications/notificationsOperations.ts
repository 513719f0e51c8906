import { authedClient, readAnswer } from '@/platform/http';
import { list, record } from '@/platform/schema';
import { deleting } from '@/shared/drafts/deleting';
import { telling } from '@/shared/feedback/telling';
import { deletion } from '@/store/deletion';
import { loadFrom } from '@/store/loadFrom';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { changeSeveral, fetchUnreadMessageCount } from '../operations';
import { NotificationRow, NotificationType } from '../types';
import { notificationsActions, setBulkList } from './notificationsActions';

export type NotificationKey = Pick<NotificationRow, 'accountCode' | 'id'>;

const pathOf = (accountCode: number | undefined) => `/me/accounts/${accountCode}/notifications`;
/** The path of a notification's details. It may belong to another of the user's organisations. */
export const notificationPath = ({ accountCode, id }: NotificationKey) => `${pathOf(accountCode)}/${id}`;

/** The path of the list. */
export function notificationsQuestion({ auth, notifications }: RootState) {
  const types = [...notifications.data.activeNotificationFilters.types].sort((a, b) => a - b);
  return `${pathOf(auth.data.currentUser.accountCode)}?pageSize=50${types.length ? `&type=${types}` : ''}`;
}

const Types = record({ notificationTypesArray: list(NotificationType) });

export const fetchNotificationTypes = (path: string) =>
  serverOperation({
    actions: notificationsActions.fetchNotificationTypes,
    question: path,
    request: async () => readAnswer(Types, await authedClient.get(path)).notificationTypesArray,
  });

/** A link names only the notification's id. Its organisation is found in the user's list. */
export const findNotification =
  (id: number): AppThunk<Promise<NotificationKey>> =>
  async (dispatch, getState) => {
    const { auth, notifications } = getState();
    const { accountCode = 0 } = auth.data.currentUser;
    const isOne = (row: NotificationRow) => row.id === id;
    const held = notifications.data.notifications.data?.find(isOne);
    if (held || auth.data.userAccounts.length < 2) return held ?? { id, accountCode };
    const outcome = await dispatch(
      serverOperation({
        actions: notificationsActions.findNotification,
        request: async () =>
          readAnswer(list(NotificationRow), await authedClient.get(`${pathOf(accountCode)}?page=1&pageSize=50`)).find(
            isOne,
          ),
      }),
    );
    return (outcome.status === 'done' && outcome.result) || { id, accountCode };
  };

/** Loads the details of a notification. */
export const fetchNotificationAssetDetailsNew = (path: string) =>
  loadFrom(notificationsActions.fetchNotificationAsset, path);

export const updateNotification = (notification: NotificationKey, read: boolean) =>
  serverOperation({
    actions: notificationsActions.updateNotification,
    request: async () => {
      const question = notificationPath(notification);
      await orAgain(() => authedClient.put(question, { read }));
      return { id: notification.id, question, read };
    },
    next: (_, { dispatch }) => void dispatch(fetchUnreadMessageCount()),
  });

type Bulk = 'delete' | 'read';

/** Sends one request per organisation. The notifications of those that succeed change, whatever comes of the others. */
const changeNotifications =
  (way: Bulk, notifications: readonly NotificationKey[]): Operation =>
  async (dispatch) => {
    const accounts = [...new Set(notifications.map(({ accountCode }) => accountCode))];
    const outcomes = await Promise.all(
      accounts.map((accountCode) => {
        const ids = notifications.filter((one) => one.accountCode === accountCode).map(({ id }) => id);
        const path = `${pathOf(accountCode)}/${way}`;
        const { deleteNotifications, markNotificationsAsRead: actions } = notificationsActions;
        if (way === 'delete') {
          return dispatch(
            deletion({
              actions: deleteNotifications,
              paths: ids.map((id) => notificationPath({ accountCode, id })),
              remove: () => authedClient.patch(path, ids),
              look: authedClient.get,
            }),
          );
        }
        return dispatch(serverOperation({ actions, request: async () => (await changeSeveral(path, ids)).successful }));
      }),
    );
    void dispatch(fetchUnreadMessageCount());
    return outcomes.find(({ status }) => status === 'failed') ?? { status: 'done', result: undefined };
  };

export const deleteNotifications = (notifications: readonly NotificationKey[]) =>
  deleting(notifications.map(notificationPath), changeNotifications('delete', notifications));

/** Changes the ticked notifications. */
export const changeChecked =
  (way: Bulk, notifications: readonly NotificationKey[]): AppThunk =>
  async (dispatch) => {
    const change =
      way === 'read' ? telling(changeNotifications(way, notifications)) : deleteNotifications(notifications);
    if ((await dispatch(change)).status === 'done') dispatch(setBulkList(null));
  };

export const switchNotificationTypeSetting = (
  { notificationKey, notificationShortName }: Pick<NotificationType, 'notificationKey' | 'notificationShortName'>,
  isEnabled: boolean,
) =>
  serverOperation({
    actions: notificationsActions.switchNotificationTypeSetting,
    request: async () => {
      await orAgain(() => authedClient.put('/me/settings/notifications', { [notificationShortName]: isEnabled }));
      return { notificationKey, isEnabled };
    },
  });
