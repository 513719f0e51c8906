import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type { NotificationAsset, NotificationRow, NotificationType } from '../types';

/** Both of the service's records of a notification in one. */
export type WholeNotification = NotificationRow & NotificationAsset;

export const notificationsActions = {
  fetchNotifications: operationActions<NotificationRow[]>('FETCH_NOTIFICATIONS'),
  findNotification: operationActions<NotificationRow | undefined>('FIND_NOTIFICATION'),
  fetchNotificationTypes: operationActions<NotificationType[]>('FETCH_NOTIFICATION_TYPES'),
  fetchNotificationAsset: operationActions<NotificationAsset>('FETCH_NOTIFICATION_ASSET'),
  updateNotification: operationActions<{ data: WholeNotification; of: string }>('UPDATE_NOTIFICATION'),
  deleteNotifications: operationActions<readonly number[]>('BULK_DELETE_NOTIFICATIONS'),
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
