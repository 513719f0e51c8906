import { useLoaded } from '@/shared/useLoaded';

import { fetchNotificationTypes } from './notificationsOperations';

/** What the user can be notified of, and whether he is. */
export const useNotificationTypes = () =>
  useLoaded(
    ({ notifications }) => notifications.data.notificationTypes,
    '/me/notifications/types',
    fetchNotificationTypes,
  );
