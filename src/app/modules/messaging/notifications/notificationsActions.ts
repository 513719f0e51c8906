import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { loadActions, operationActions } from '@/store/operationActions';

import { NotificationAsset, NotificationRow, type NotificationType } from '../types';

export const notificationsActions = {
  fetchNotifications: loadActions('FETCH_NOTIFICATIONS', list(NotificationRow)),
  findNotification: operationActions<NotificationRow | undefined>('FIND_NOTIFICATION'),
  fetchNotificationTypes: operationActions<NotificationType[]>('FETCH_NOTIFICATION_TYPES'),
  fetchNotificationAsset: loadActions('FETCH_NOTIFICATION_ASSET', NotificationAsset),
  updateNotification: operationActions<{ id: number; question: string; read: boolean }>('UPDATE_NOTIFICATION'),
  deleteNotifications: operationActions('BULK_DELETE_NOTIFICATIONS'),
  markNotificationsAsRead: operationActions<readonly number[]>('BULK_MARK_AS_READ'),
  switchNotificationTypeSetting: operationActions<Pick<NotificationType, 'notificationKey' | 'isEnabled'>>(
    'SWITCH_NOTIFICATION_TYPE_SETTING',
  ),
};

/** The list's filters. Only the types narrow it. The groups are those that were chosen as a whole. */
export type NotificationFilters = { types: number[]; groups: string[] };

export const setActiveNotificationFilters = createAction<NotificationFilters>('SET_ACTIVE_NOTIFICATION_FILTERS');
export const setNotificationFilterModalOpen = createAction<boolean>('SET_NOTIFICATION_FILTER_MODAL_OPEN');
/** Ids of the marked rows. Null while rows can't be marked. */
export const setBulkList = createAction<number[] | null>('SET_BULK_ACTIONS_OPEN');
/** This phone's token for push notifications. */
export const setDeviceToken = createAction<string>('SET_DEVICE_TOKEN');
