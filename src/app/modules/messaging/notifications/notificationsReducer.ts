import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { changeRows, type LivePages } from '@/store/livePages';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import type { NotificationAsset, NotificationRow, NotificationType } from '../types';
import {
  type NotificationFilters,
  notificationsActions,
  setActiveNotificationFilters,
  setBulkList,
  setDeviceToken,
  setNotificationFilterModalOpen,
} from './notificationsActions';

type NotificationsData = {
  deviceToken: string | null;
  notifications: LivePages<NotificationRow>;
  notificationTypes: Loaded<NotificationType[]>;
  activeNotificationFilters: NotificationFilters;
  isFilterModalOpen: boolean;
  bulkList: number[] | null;
  /** The open notification. */
  notificationAsset: Loaded<NotificationAsset>;
};

const initialData: NotificationsData = {
  deviceToken: null,
  notifications: {},
  notificationTypes: {},
  activeNotificationFilters: { types: [], groups: [] },
  isFilterModalOpen: false,
  bulkList: null,
  notificationAsset: {},
};

const listed = { pageSize: 50, rank: ({ timestamp }: NotificationRow) => timestamp };

const data = createReducer(initialData, (builder) => {
  const { markNotificationsAsRead, updateNotification } = notificationsActions;
  builder
    .addCase(setDeviceToken, set('deviceToken'))
    .addCase(setActiveNotificationFilters, set('activeNotificationFilters'))
    .addCase(setNotificationFilterModalOpen, set('isFilterModalOpen'))
    .addCase(setBulkList, set('bulkList'))
    .addCase(updateNotification.fulfilled, (state, { payload: { id, question, read } }) => {
      const isOne = (row: NotificationRow) => row.id === id;
      changeRows(state.notifications, isOne, (row) => ({ ...row, read }), listed.pageSize);
      const { data } = state.notificationAsset;
      if (data && state.notificationAsset.question === question) data.read = read;
    })
    .addCase(markNotificationsAsRead.fulfilled, (state, { payload }) => {
      const isOne = ({ id }: NotificationRow) => payload.includes(id);
      changeRows(state.notifications, isOne, (row) => ({ ...row, read: true }), listed.pageSize);
    })
    .addCase(notificationsActions.switchNotificationTypeSetting.fulfilled, (state, { payload }) => {
      const type = state.notificationTypes.data?.find((one) => one.notificationKey === payload.notificationKey);
      if (type) type.isEnabled = payload.isEnabled;
    });
  loadedFields(builder, {
    notifications: { load: notificationsActions.fetchNotifications, ...listed },
    notificationTypes: notificationsActions.fetchNotificationTypes,
    notificationAsset: notificationsActions.fetchNotificationAsset,
  });
});

export const notificationsReducer = combineReducers({ data });
