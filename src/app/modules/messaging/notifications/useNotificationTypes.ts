import { useLoaded } from '@/shared/loading/useLoaded';

import type { NotificationType } from '../types';
import { fetchNotificationTypes } from './notificationsOperations';

/** What the user can be notified of, and whether he is. */
export const useNotificationTypes = () =>
  useLoaded(
    ({ notifications }) => notifications.data.notificationTypes,
    '/me/notifications/types',
    fetchNotificationTypes,
  );

/** By their groups, in the service's order. */
export const inGroups = (types: readonly NotificationType[] = []) =>
  [...new Set(types.map(({ notificationGroupName }) => notificationGroupName))].map(
    (name) => [name, types.filter((type) => type.notificationGroupName === name)] as const,
  );
