import type { NotificationAsset, NotificationRow } from '@/modules/messaging/types';

import { hoursBefore, unix } from '../dates';

export type StoredNotification = Omit<NotificationRow & NotificationAsset, 'mobileAppDeepLink'> & {
  userId: number;
  /** Where its button leads, without the app's scheme. */
  link: string;
};

export const demoNotifications = (now: Date): StoredNotification[] => {
  const notification = (
    id: number,
    hours: number,
    shown: Pick<StoredNotification, 'icon' | 'typeDescription' | 'title' | 'body'>,
    more: Partial<StoredNotification> = {},
  ): StoredNotification => ({
    id,
    accountCode: 500,
    userId: 12,
    read: false,
    timestamp: unix(hoursBefore(now, hours)),
    media: [],
    postText: '',
    actionButtonText: '',
    link: '',
    ...shown,
    ...more,
  });
  return [
    notification(
      1,
      1,
      { icon: 'feed', typeDescription: 'Feed', title: 'Cole Hart liked your post', body: 'First outdoor session' },
      { postText: 'First outdoor session of the year. #spring', actionButtonText: 'View Post', link: 'feed/1' },
    ),
    notification(
      2,
      3,
      { icon: 'comment', typeDescription: 'Message', title: 'New message', body: 'Please bring your own belt.' },
      { read: true, actionButtonText: 'View Conversation', link: 'conversations/1' },
    ),
    notification(
      3,
      28,
      { icon: 'journal', typeDescription: 'Journal', title: 'Cole Hart wrote in your journal', body: 'Strong week' },
      { actionButtonText: 'View Entry', link: 'journal/500/users/12/entries/2' },
    ),
  ];
};
