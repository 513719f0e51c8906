import type { Conversation, ConversationMessage, UnreadMessages } from '@/modules/messaging/types';
import type { BatchResult } from '@/shared/types';

import { number } from '../body';
import type { Data } from '../data';
import { gmtText } from '../dates';
import type { Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { flatUser, userSummary } from '../shownUsers';
import type { StoredConversation } from './messaging.demo';

const conversationsOf = (user: Person, accountCode: number, data: Data) =>
  data.conversations.filter((one) => one.accountCode === accountCode && one.memberIds.includes(user.id));

const find = (id: number, user: Person, accountCode: number, data: Data) =>
  conversationsOf(user, accountCode, data).find((one) => one.id === id) ?? refuse(404, 'No such conversation');

/** Newest first. */
const messagesOf = ({ id, accountCode, messages }: StoredConversation, data: Data): ConversationMessage[] =>
  messages
    .map((message) => ({
      ...flatUser(data, message.userId, accountCode),
      id: message.id,
      conversationId: id,
      messageBody: message.text,
      sentAt: gmtText(message.sentAt),
      media: null,
    }))
    .reverse();

function shown(conversation: StoredConversation, user: Person, data: Data): Conversation {
  const { id, accountCode, memberIds, unreadBy, mutedBy } = conversation;
  const members = memberIds.map((memberId) => userSummary(data, memberId, accountCode));
  const others = members.filter((member) => member.id !== user.id);
  return {
    id,
    accountCode,
    title: others.map(({ first, last }) => `${first} ${last}`).join(', '),
    muted: mutedBy.includes(user.id),
    unreadMessages: unreadBy.includes(user.id),
    members,
    latestMessage: messagesOf(conversation, data)[0] ?? null,
  };
}

export const messaging = [
  route('GET', '/me/messages/unread', ({ user, data }): UnreadMessages => {
    const isUnread = ({ unreadBy }: StoredConversation) => unreadBy.includes(user.id);
    const notifications = data.notifications.filter(({ userId, read }) => userId === user.id && !read);
    return {
      conversationsUnread: conversationsOf(user, user.accountCode, data).filter(isUnread).length,
      notificationsUnread: notifications.length,
    };
  }),

  route('GET', '/me/accounts/:acc/conversations/:id', ({ params, user, data }) =>
    shown(find(params.id, user, params.acc, data), user, data),
  ),

  route('GET', '/me/accounts/:acc/conversations/:id/messages', ({ params, query, user, data }) => {
    const messages = messagesOf(find(params.id, user, params.acc, data), data);
    const size = Number(query.get('pageSize') ?? 15);
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return messages.slice(start, start + size);
  }),

  route('PATCH', '/me/accounts/:acc/conversations/read', ({ params, body, user, data }): BatchResult => {
    if (!Array.isArray(body) || !body.every(number)) return refuse(400, 'A list of ids is needed');
    const read = conversationsOf(user, params.acc, data).filter(({ id }) => body.includes(id));
    for (const conversation of read) conversation.unreadBy = conversation.unreadBy.filter((id) => id !== user.id);
    const successful = read.map(({ id }) => id);
    const unknown = body.filter((id) => !successful.includes(id));
    return { successful, errors: unknown.map((id) => ({ message: `No conversation ${id}` })) };
  }),
];
