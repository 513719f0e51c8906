/*
 * Lists, opens, marks and deletes a user's notifications, and keeps the user's choice of types.
 * Work on single notifications goes through find and work on batches through ownIds; both match
 * the id, the user and the organisation in the path. The batch routes then change only the ids
 * that ownIds found. What leaves here as a notification has passed through shown.
 */
import type { NotificationAsset, NotificationRow, NotificationType } from '@/modules/messaging/types';
import type { BatchResult } from '@/shared/types';

import { expectBody, flag, idList } from '../body';
import type { Data } from '../data';
import { isEnabled } from '../notify';
import type { Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { notificationTypes, type StoredNotification } from './notifications.demo';

/**
 * A notification of another user or organisation gives the same 404 as an unknown id. The list
 * spans all organisations, so opening one from it takes that notification's own accountCode in the
 * path.
 */
const find = (id: number, user: Person, accountCode: number, data: Data) =>
  data.notifications.find((one) => one.id === id && one.userId === user.id && one.accountCode === accountCode) ??
  refuse(404, 'No such notification');

const shown = (
  { userId, typeKey, link, ...record }: StoredNotification,
  scheme: string,
): NotificationRow & NotificationAsset => ({
  ...record,
  mobileAppDeepLink: link && `${scheme}://${link}`,
});

type Batch = { body: unknown; user: Person; data: Data; params: { acc: number } };

/** The ids of a batch, apart by whether the user has such notifications in the organisation. */
function ownIds({ body, user, data, params }: Batch): BatchResult {
  // A body that isn't a list of ids fails as a whole, while a single unknown id only adds an error
  // and the rest go on.
  const ids: number[] = idList(body) ? body : refuse(400, 'A list of ids is needed');
  const isOwn = (id: number) =>
    data.notifications.some((one) => one.id === id && one.userId === user.id && one.accountCode === params.acc);
  const errors = ids.filter((id) => !isOwn(id)).map((id) => ({ message: `No notification ${id}` }));
  return { successful: ids.filter(isOwn), errors };
}

export const notifications = [
  /** Those of all the user's organisations. */
  route('GET', '/me/accounts/:acc/notifications', ({ query, user, data, service }) => {
    // '1,2' becomes [1, 2]. Splitting an empty text leaves one empty entry; without the filter it
    // would turn into 0 and match no type, instead of meaning all types.
    const types = (query.get('type') ?? '').split(',').filter(Boolean).map(Number);
    const size = Number(query.get('pageSize') ?? 50);
    // With 52 notifications, page 2 of 50 starts at index 50 and holds the last two.
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return data.notifications
      .filter(({ userId, typeKey }) => userId === user.id && (!types.length || types.includes(typeKey)))
      .slice(start, start + size)
      .map((one) => shown(one, service.scheme));
  }),

  route('GET', '/me/accounts/:acc/notifications/:id', ({ params, user, data, service }) =>
    shown(find(params.id, user, params.acc, data), service.scheme),
  ),

  route('PUT', '/me/accounts/:acc/notifications/:id', ({ params, body, user, data, service }) => {
    const notification = find(params.id, user, params.acc, data);
    // Works both ways: a notification can also be set back to unread, which the batch route can't
    // do.
    notification.read = expectBody(body, { read: flag }).read;
    return shown(notification, service.scheme);
  }),

  route('PATCH', '/me/accounts/:acc/notifications/read', (asked) => {
    const result = ownIds(asked);
    // Comparing the id alone is enough, since ownIds has checked user and organisation; this
    // relies on ids being unique across users.
    for (const one of asked.data.notifications) if (result.successful.includes(one.id)) one.read = true;
    return result;
  }),

  route('PATCH', '/me/accounts/:acc/notifications/delete', (asked) => {
    const result = ownIds(asked);
    // Puts a new array in place of the old one, so other code must read the list from data each
    // time and not hold on to it.
    asked.data.notifications = asked.data.notifications.filter(({ id }) => !result.successful.includes(id));
    return result;
  }),

  route('GET', '/me/notifications/types', ({ user }): { notificationTypesArray: NotificationType[] } => ({
    notificationTypesArray: Object.entries(notificationTypes).map(([kind, { icon, ...type }]) => {
      // The fields are picked by name so that isOffAtFirst stays out of the answer.
      const { notificationKey, notificationName, notificationShortName, notificationGroupName, isFilterable } = type;
      const names = { notificationKey, notificationName, notificationShortName, notificationGroupName };
      return { ...names, isFilterable, isEnabled: isEnabled(user, kind as keyof typeof notificationTypes) };
    }),
  })),

  route('PUT', '/me/settings/notifications', ({ body, user }) => {
    // The empty shape names no fields, so the values are checked on the next line. An empty body
    // passes and changes nothing.
    const changes = expectBody<Record<string, boolean>>(body, {});
    if (!Object.values(changes).every(flag)) refuse(400, 'Each type is on or off');
    // Merges, so types that the body doesn't mention keep their setting.
    user.settings.notificationSettings = { ...user.settings.notificationSettings, ...changes };
    return user.settings.notificationSettings;
  }),
];
