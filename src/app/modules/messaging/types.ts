import type { Flag, FlatUser, Glyph, GmtText, MediaItem, Unix, UserSummary } from '@/shared/types';

export type Conversation = {
  id: number;
  accountCode: number;
  title: string;
  muted: boolean;
  unreadMessages: Flag;
  members: UserSummary[]; // sent back unchanged in isTyping
  latestMessage: ConversationMessage | null; // null: no message yet
};

export type ConversationMessage = FlatUser & {
  // user…: the sender
  id: number;
  conversationId: number;
  messageBody: string;
  sentAt: GmtText | null; // null: the client shows nothing; always set it
  media: MediaItem | null;
  /** In a live event only: as its receiver sees it. */
  conversation?: Conversation;
};

export type NotificationType = {
  notificationKey: number;
  notificationName: string;
  notificationShortName: string;
  notificationGroupName: string;
  isEnabled: boolean;
  isFilterable: boolean;
};

export type CreateConversationRequest = {
  userId: number;
  memberGroupingType: number;
  memberIds: number[];
  sendEmail?: true;
  sendSMS?: true;
  readOnly?: true;
};

export type SendMessageRequest = {
  messageBody: string;
  userId: number;
  mediaId?: number;
  sendSMS?: true;
  sendEmail?: true;
};

export type UnreadMessages = { conversationsUnread: number; notificationsUnread: number };

export type NotificationRow = {
  // list
  id: number;
  read: Flag;
  icon: Glyph;
  typeDescription: string;
  title: string;
  body: string;
  timestamp: Unix;
  accountCode: number;
};

export type NotificationAsset = {
  // details
  id: number;
  read: Flag;
  icon: Glyph;
  title: string;
  body: string;
  media: MediaItem[];
  postText: string; // may hold mentions
  actionButtonText: string; // "": no button
  mobileAppDeepLink: string;
};
