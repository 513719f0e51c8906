export { setActiveTab } from './actions';
export { setDeviceToken } from './notifications/notificationsActions';
export { findNotification, switchNotificationTypeSetting } from './notifications/notificationsOperations';
export { inGroups, useNotificationTypes } from './notifications/useNotificationTypes';
export type * from './types';
export { useMessagingBackground } from './useMessagingBackground';
