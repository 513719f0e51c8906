import type { NotificationAsset, NotificationRow } from '@/modules/messaging/types';

import { expectBody, flag } from '../body';
import type { Data } from '../data';
import type { Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import type { StoredNotification } from './notifications.demo';

const find = (id: number, user: Person, accountCode: number, data: Data) =>
  data.notifications.find((one) => one.id === id && one.userId === user.id && one.accountCode === accountCode) ??
  refuse(404, 'No such notification');

const shown = (
  { userId, link, ...record }: StoredNotification,
  scheme: string,
): NotificationRow & NotificationAsset => ({
  ...record,
  mobileAppDeepLink: link && `${scheme}://${link}`,
});

export const notifications = [
  route('GET', '/me/accounts/:acc/notifications/:id', ({ params, user, data, service }) =>
    shown(find(params.id, user, params.acc, data), service.scheme),
  ),

  route('PUT', '/me/accounts/:acc/notifications/:id', ({ params, body, user, data, service }) => {
    const notification = find(params.id, user, params.acc, data);
    notification.read = expectBody(body, { read: flag }).read;
    return shown(notification, service.scheme);
  }),
];
