import { flag, id, idOrZero, list, maybe, number, orNull, record, type TypeOf, text } from '@/platform/schema';
import { flatUser, MediaItem, ShownMedium } from '@/shared/types';

const message = {
  ...flatUser, // the sender
  id,
  conversationId: idOrZero,
  messageBody: text,
  sentAt: orNull(text), // GmtText; null: the client shows nothing; always set it
  media: orNull(MediaItem),
};
export const ConversationMessage = record(message);
export interface ConversationMessage extends TypeOf<typeof ConversationMessage> {}

export const Conversation = record({
  id,
  accountCode: idOrZero, // 0: that of the signed-in user
  title: text,
  muted: flag,
  unreadMessages: flag,
  latestMessage: orNull(ConversationMessage), // null: no message yet
});
export interface Conversation extends TypeOf<typeof Conversation> {
  members?: unknown; // sent back unchanged in isTyping
}

/** With its conversation as the receiver sees it. */
export const LiveMessage = record({ ...message, conversationId: id, conversation: maybe(Conversation) });
export const LiveTyping = record({ conversationId: id, userId: id, isTyping: flag });

export const NotificationType = record({
  notificationKey: id,
  notificationName: text,
  notificationShortName: text,
  notificationGroupName: text,
  isEnabled: flag,
  isFilterable: flag,
});
export interface NotificationType extends TypeOf<typeof NotificationType> {}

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

export const UnreadMessages = record({ conversationsUnread: number, notificationsUnread: number });
export type UnreadMessages = TypeOf<typeof UnreadMessages>;

const notification = {
  id,
  read: flag,
  icon: text, // a glyph
  title: text,
  body: text,
};
/** A row of the list. */
export const NotificationRow = record({
  ...notification,
  timestamp: number, // Unix; 0: not known
  accountCode: id,
});
export interface NotificationRow extends TypeOf<typeof NotificationRow> {}
/** The details. */
export const NotificationAsset = record({
  ...notification,
  media: list(ShownMedium),
  postText: text, // may hold mentions
  actionButtonText: text, // "": no button
  mobileAppDeepLink: text,
});
export interface NotificationAsset extends TypeOf<typeof NotificationAsset> {}
