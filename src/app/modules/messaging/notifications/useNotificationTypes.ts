import { useLoaded } from '@/shared/loading/useLoaded';

import type { NotificationType } from '../types';
import { fetchNotificationTypes } from './notificationsOperations';

/** The kinds of notifications, and whether the user gets them. */
export const useNotificationTypes = () =>
  useLoaded(
    ({ notifications }) => notifications.data.notificationTypes,
    '/me/notifications/types',
    fetchNotificationTypes,
  );

/** The types by group, in the service's order. */
export const inGroups = (types: readonly NotificationType[] = []) =>
  [...new Set(types.map(({ notificationGroupName }) => notificationGroupName))].map(
    (name) => [name, types.filter((type) => type.notificationGroupName === name)] as const,
  );
