import type { Service } from '.';
import type { Data } from './data';
import { unix } from './dates';
import { newNotification, notificationTypes, type StoredNotification } from './features/notifications.demo';
import type { Person } from './people';

type Kind = keyof typeof notificationTypes;
type Told = Pick<StoredNotification, 'accountCode' | 'title'> &
  Partial<Pick<StoredNotification, 'body' | 'postText' | 'actionButtonText' | 'link'>>;

export function isEnabled({ settings: { notificationSettings } }: Person, kind: Kind) {
  const type = notificationTypes[kind];
  return notificationSettings?.[type.notificationShortName] ?? !('isOffAtFirst' in type);
}

/** A notification arises: `notify(12, 'journalComment', { … }, asked)`. Nobody is told of what he did himself. */
export function notify(
  userId: number,
  kind: Kind,
  told: Told,
  { user, data, service }: { user: Person; data: Data; service: Service },
) {
  const person = data.people.find(({ id }) => id === userId);
  if (!person || person === user || !isEnabled(person, kind)) return;
  const id = Math.max(0, ...data.notifications.map((one) => one.id)) + 1;
  const timestamp = unix(data.clock());
  data.notifications.unshift(newNotification(notificationTypes[kind], { id, userId, timestamp, ...told }));
  service.sendSocketEvent({ namespace: 'notifications', event: 'newNotification', userId });
}
