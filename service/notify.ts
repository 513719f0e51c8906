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
  const stored = {
    ...told,
    id: ++data.lastId,
    userId,
    timestamp: unix(data.clock()),
    // Of its texts only the quoted one holds mentions in their markup.
    body: (told.body ?? '').replace(/\[u=\d+\|(.*?)\]&nbsp;/g, '@$1'),
  };
  data.notifications.unshift(newNotification(notificationTypes[kind], stored));
  service.sendSocketEvent({ namespace: 'notifications', event: 'newNotification', userId });
}
