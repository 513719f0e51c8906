import type { EventSubscription, Notification, NotificationResponse } from 'expo-notifications';

import type { OptOut, PushUser } from './pushEndpoint';

type Notifications = typeof import('expo-notifications');

/** Push is a convenience: its failures are ignored. */
const ignore = () => {};

/** Subscribes as soon as the phone's library has loaded. */
function subscribe(start: (notifications: Notifications) => EventSubscription): () => void {
  let isOver = false;
  let subscription: EventSubscription | undefined;
  import('expo-notifications')
    .then((notifications) => {
      if (!isOver) subscription = start(notifications);
    })
    .catch(ignore);
  return () => {
    isOver = true;
    subscription?.remove();
  };
}

/** The push token of this phone, and each new one. */
export const listenForDeviceToken = (onToken: (token: string) => void): (() => void) =>
  subscribe((notifications) => {
    notifications
      .getDevicePushTokenAsync()
      .then(({ data }) => onToken(data))
      .catch(ignore);
    return notifications.addPushTokenListener(({ data }) => onToken(data));
  });

export const requestNotificationPermission = (): Promise<void> =>
  import('expo-notifications').then(({ requestPermissionsAsync }) => requestPermissionsAsync()).then(ignore, ignore);

/** Data come as a record or as JSON text. */
function readRecord(value: unknown): Record<string, unknown> {
  try {
    return (typeof value === 'string' ? JSON.parse(value) : value) ?? {};
  } catch {
    return {};
  }
}

function readLink({ request: { content, trigger } }: Notification): unknown {
  // iOS has the data of a remote notification in its payload only.
  const payload = trigger && 'payload' in trigger ? trigger.payload?.data : undefined;
  return readRecord(readRecord(content.data ?? payload).pinpoint).deeplink;
}

/** The link of each notification that the user opens, be it the one that started the app. */
export const onNotificationOpened = (onLink: (link: string) => void): (() => void) =>
  subscribe((notifications) => {
    let last: string | undefined;
    const open = ({ notification }: NotificationResponse) => {
      // The one that started the app may be reported twice.
      const opened = `${notification.request.identifier} ${notification.date}`;
      if (opened === last) return;
      last = opened;
      notifications.clearLastNotificationResponse();
      const link = readLink(notification);
      if (typeof link === 'string' && link) onLink(link);
    };
    const subscription = notifications.addNotificationResponseReceivedListener(open);
    const first = notifications.getLastNotificationResponse();
    if (first) open(first);
    return subscription;
  });

/** Tells the push service who uses this phone. */
export const identifyUser = (user: PushUser, deviceToken?: string): Promise<void> =>
  import('./pushService').then(({ updateEndpoint }) => updateEndpoint(user, deviceToken)).catch(ignore);

/** Whether notifications come to this phone. Fails when the service does. */
export const setPushOptOut = async (user: PushUser, optOut: OptOut, deviceToken?: string): Promise<void> =>
  (await import('./pushService')).updateEndpoint(user, deviceToken, optOut);

/** Whether the phone's settings let notifications through. */
export const hasNotificationPermission = async (): Promise<boolean> =>
  (await (await import('expo-notifications')).getPermissionsAsync()).granted;
