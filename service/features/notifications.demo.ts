/*
 * Holds the catalogue of notification types and builds stored notifications from it, among them a
 * demo list for user 12. A type gives a notification its key, description and icon;
 * newNotification adds the other defaults and lets the given fields replace them. The demo list is
 * written newest first, and the route that lists notifications doesn't sort, so the order here is
 * the order served.
 */
import type { NotificationAsset, NotificationRow, NotificationType } from '@/modules/messaging/types';

import { hoursBefore, unix } from '../dates';
import type { DemoMedia } from './media.demo';

/**
 * isEnabled is left out because it depends on the user; the route that lists the types adds it.
 */
type Type = Omit<NotificationType, 'isEnabled'> & Pick<NotificationRow, 'icon'> & { isOffAtFirst?: true };

/**
 * Every type starts as filterable; an entry that differs, such as message, overrides this after
 * the spread.
 */
const type = (notificationKey: number, group: string, name: string, short: string, icon: Type['icon']): Type => ({
  notificationKey,
  notificationName: name,
  notificationShortName: short,
  notificationGroupName: group,
  isFilterable: true,
  icon,
});

/**
 * Each type has two identities. Its property name is the kind by which a user's choice is looked
 * up, and its number is what a stored notification keeps and the list's filter compares. The
 * numbers must therefore stay distinct. The satisfies check keeps the exact property names for
 * keyof.
 */
export const notificationTypes = {
  postComment: type(1, 'Feed', 'Comments on my posts', 'feedPostComment', 'comment'),
  postLike: type(2, 'Feed', 'Fist bumps', 'feedFistBump', 'fist-bump-full-together'),
  mention: type(3, 'Feed', 'Mentions', 'feedMention', 'feed'),
  journalComment: type(4, 'Journal', 'Comments on my entries', 'journalComment', 'comment'),
  journalNote: type(5, 'Journal', "Coaches' notes", 'journalNote', 'journal'),
  workoutAssigned: type(6, 'Workout', 'New workouts', 'workoutAssigned', 'lift'),
  workoutReminder: { ...type(7, 'Workout', 'Reminders', 'workoutReminder', 'clock'), isOffAtFirst: true },
  message: { ...type(8, 'Messages', 'Messages', 'message', 'comment'), isFilterable: false },
  payment: type(9, 'Payments', 'Invoices', 'paymentInvoice', 'credit-card'),
  recovery: { ...type(10, 'Wearables', 'Recovery alerts', 'wearableRecovery', 'heart-rate'), isOffAtFirst: true },
} satisfies Record<string, Type>;

/**
 * The deep link is left out because it needs the app's scheme, which is joined to the link only
 * when a notification is shown.
 */
export type StoredNotification = Omit<NotificationRow & NotificationAsset, 'mobileAppDeepLink'> & {
  userId: number;
  typeKey: number;
  typeDescription: string;
  /** Where its button leads, without the app's scheme. */
  link: string;
};

/**
 * The caller must give id, user, title and time. The given fields are spread last, so they can
 * replace even what comes from the type. Each call makes its own empty media list.
 */
export const newNotification = (
  { notificationKey, notificationName, icon }: Type,
  given: Pick<StoredNotification, 'id' | 'userId' | 'title' | 'timestamp'> & Partial<StoredNotification>,
): StoredNotification => ({
  accountCode: 500,
  typeKey: notificationKey,
  typeDescription: notificationName,
  icon,
  read: false,
  body: '',
  media: [],
  postText: '',
  actionButtonText: '',
  link: '',
  ...given,
});

export function demoNotifications(now: Date, media: DemoMedia): StoredNotification[] {
  const types = notificationTypes;
  // The generated notifications take these in turn: index 0 is a new workout, index 3 a journal
  // note, and index 4 a new workout again.
  const older = [types.workoutAssigned, types.postLike, types.workoutReminder, types.journalNote];
  // Takes the age in hours instead of a time. What is in more wins over the rest, as with number
  // 8, which moves to organisation 700.
  const notification = (
    id: number,
    hours: number,
    kind: Type,
    title: string,
    more: Partial<StoredNotification> = {},
  ): StoredNotification =>
    newNotification(kind, { id, userId: 12, timestamp: unix(hoursBefore(now, hours)), title, ...more });
  // Eight written out and 44 generated make 52, two more than a default page of 50. The generated
  // ones run from id 9 at 100 hours to id 52 at 573 hours.
  return [
    notification(1, 1, types.postLike, 'Cole Hart liked your post', {
      body: 'First outdoor session',
      postText: 'First outdoor session of the year. #spring',
      actionButtonText: 'View Post',
      link: 'feed/1',
    }),
    notification(2, 3, types.message, 'New message', {
      body: 'Please bring your own belt.',
      read: true,
      actionButtonText: 'View Conversation',
      link: 'conversations/1',
    }),
    notification(3, 28, types.journalNote, 'Cole Hart wrote in your journal', {
      body: 'Strong week',
      actionButtonText: 'View Entry',
      link: 'journal/500/users/12/entries/2',
    }),
    notification(4, 30, types.mention, 'Eva Stone mentioned you', {
      body: 'In a post with pictures',
      read: true,
      media: [media.track, media.squatVideo, media.barbell],
      postText: 'Look at [u=12|Ann Lee]&nbsp; go!',
      actionButtonText: 'View Post',
      link: 'feed/6',
    }),
    notification(5, 52, types.recovery, 'Rest today', {
      body: 'Your heart-rate variability is low.',
      read: true,
      actionButtonText: 'Open Settings',
      link: 'settings',
    }),
    notification(6, 60, types.payment, 'Invoice for May', { body: 'It is in your mail.', read: true }),
    notification(7, 76, types.postComment, 'Ben Roy commented on your post', {
      body: 'Strong!',
      read: true,
      media: [media.wellDone],
    }),
    notification(8, 80, types.workoutAssigned, 'New workout', {
      body: 'At your other organisation',
      accountCode: 700,
      read: true,
    }),
    ...Array.from({ length: 44 }, (_, index) => {
      // The remainder keeps the index within the list, so the fallback only satisfies the type
      // checker.
      const kind = older[index % older.length] ?? types.postLike;
      return notification(9 + index, 100 + 11 * index, kind, kind.notificationName, {
        body: 'From your coaches',
        read: true,
      });
    }),
  ];
}
