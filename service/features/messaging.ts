/*
 * Answers the messaging requests from the arrays in data and sends live events to the members.
 * Most routes reach a conversation through conversationsOf, which leaves out those of other
 * organisations, those the user isn't in and those the user has deleted. Unread, muted and deleted
 * are lists of user ids on the stored conversation, which shown turns into the view of one user. A
 * new message changes the unread and deleted lists before tell sends it out.
 */
import type { Conversation, ConversationMessage, UnreadMessages } from '@/modules/messaging/types';
import type { AccountCalendar, BatchResult, UserSummary } from '@/shared/types';

import type { Service } from '..';
import { expectBody, flag, idList, number, oneOf, optional, text } from '../body';
import type { Data } from '../data';
import { gmtText } from '../dates';
import { membershipIn, type Organisation, type Person } from '../people';
import { refuse } from '../refusal';
import { route } from '../router';
import { flatUser, userSummary } from '../shownUsers';
import type { StoredConversation, StoredMessage } from './messaging.demo';

/**
 * Relies on messages being stored oldest first, so new ones must be added at the end. An empty
 * conversation counts from its creation.
 */
const newestOf = ({ messages, createdAt }: StoredConversation) => messages.at(-1)?.sentAt ?? createdAt;

/** Those that a user has, the one with the newest message first. */
const conversationsOf = (user: Person, accountCode: number, data: Data) =>
  data.conversations
    .filter(
      (one) => one.accountCode === accountCode && one.memberIds.includes(user.id) && !one.deletedBy.includes(user.id),
    )
    .sort((a, b) => newestOf(b).getTime() - newestOf(a).getTime());

/**
 * Searches only what the user can see. A conversation that the user has deleted gives a 404 too,
 * until a new message empties its deletedBy.
 */
const find = (id: number, user: Person, accountCode: number, data: Data) =>
  conversationsOf(user, accountCode, data).find((one) => one.id === id) ?? refuse(404, 'No such conversation');

/**
 * The message's own fields follow those of its writer, so that they win should a name occur in
 * both.
 */
const shownMessage = (message: StoredMessage, { id, accountCode }: StoredConversation, data: Data) =>
  ({
    ...flatUser(data, message.userId, accountCode),
    id: message.id,
    conversationId: id,
    messageBody: message.text,
    sentAt: gmtText(message.sentAt),
    media: message.media,
  }) satisfies ConversationMessage;

/**
 * The result differs by viewer. Without a name, the title lists the other members, so users 12 and
 * 13 each see the other's name on the conversation they share. The members list still includes the
 * viewer.
 */
function shown(conversation: StoredConversation, user: Person, data: Data): Conversation {
  const { id, accountCode, name, memberIds, unreadBy, mutedBy, messages } = conversation;
  const members = memberIds.map((memberId) => userSummary(data, memberId, accountCode));
  const others = members.filter((member) => member.id !== user.id);
  const newest = messages.at(-1);
  return {
    id,
    accountCode,
    title: name ?? others.map(({ first, last }) => `${first} ${last}`).join(', '),
    muted: mutedBy.includes(user.id),
    unreadMessages: unreadBy.includes(user.id),
    members,
    latestMessage: newest ? shownMessage(newest, conversation, data) : null,
  };
}

/** To all who take part, on each of their phones. */
function tell(conversation: StoredConversation, message: StoredMessage, data: Data, service: Service) {
  // The payload is built anew for each member, because title, muted and unread state depend on who
  // looks. The writer gets the event as well.
  for (const member of data.people.filter(({ id }) => conversation.memberIds.includes(id))) {
    const payload = {
      ...shownMessage(message, conversation, data),
      conversation: shown(conversation, member, data),
    };
    service.sendSocketEvent({ namespace: 'messaging', event: 'message', payload, userId: member.id });
  }
}

/** Somebody began to write, or stopped. */
export function relayTyping(payload: unknown, userId: number, data: Data, service: Service) {
  // A null payload becomes an empty object, so no conversation matches. The signal is then dropped
  // without an answer, as it is when the sender isn't a member.
  const { conversationId, isTyping } = (payload ?? {}) as { conversationId?: number; isTyping?: boolean };
  const conversation = data.conversations.find(({ id }) => id === conversationId);
  if (!conversation?.memberIds.includes(userId)) return;
  // Unlike a new message, this doesn't go back to the one who caused it.
  for (const memberId of conversation.memberIds.filter((id) => id !== userId)) {
    const signal = { conversationId, userId, isTyping };
    service.sendSocketEvent({ namespace: 'messaging', event: 'isTyping', payload: signal, userId: memberId });
  }
}

// ---- whom a new conversation is for

type Grouping = 1 | 2 | 3 | 4 | 5 | 6;

/**
 * Type 1 takes people by id, 2 takes groups, 3 calendars, 4 those with admin 0, 5 those with admin
 * 1, and 6 everybody. The ids play no part in types 4 to 6. People, groups and calendars of
 * another organisation are dropped without an error. Only type 1 gives no name, so that its
 * conversation is titled by its members.
 */
function membersOf(type: Grouping, ids: number[], { accountCode }: Organisation, data: Data) {
  const everybody = data.people.filter((person) => membershipIn(accountCode, person));
  const admins = (admin: number) => everybody.filter((person) => membershipIn(accountCode, person)?.admin === admin);
  // Calendars are also picked for the other types, but the result is used for 2 and 3 alone.
  const lists = type === 2 ? data.groups : data.calendars;
  const chosen = lists.filter((one) => one.accountCode === accountCode && ids.includes(one.id));
  if (type === 2 || type === 3) {
    // Somebody in two chosen groups comes up twice here; the route that starts a conversation
    // removes the duplicates.
    return { name: chosen.map(({ name }) => name).join(', '), memberIds: chosen.flatMap(({ memberIds }) => memberIds) };
  }
  const toIds = (people: Person[]) => people.map(({ id }) => id);
  if (type === 4) return { name: 'All Athletes', memberIds: toIds(admins(0)) };
  if (type === 5) return { name: 'All Coaches', memberIds: toIds(admins(1)) };
  if (type === 6) return { name: 'All Users', memberIds: toIds(everybody) };
  return { memberIds: toIds(everybody.filter(({ id }) => ids.includes(id))) };
}

/**
 * The check also narrows the body's type, so the callers can use it as a list of numbers.
 */
const expectIds = (body: unknown) => (idList(body) ? body : refuse(400, 'A list of ids is needed'));

/**
 * A batch can succeed in part. For ids 1 and 99 with only 1 done, the answer lists 1 as successful
 * and one error, 'No conversation 99'.
 */
const batch = (ids: number[], done: number[]): BatchResult => ({
  successful: done,
  errors: ids.filter((id) => !done.includes(id)).map((id) => ({ message: `No conversation ${id}` })),
});

export const messaging = [
  route('GET', '/me/messages/unread', ({ user, data }): UnreadMessages => {
    // Counts conversations, not messages. They are those of the user's own accountCode, while the
    // notifications below are counted across all organisations.
    const isUnread = ({ unreadBy }: StoredConversation) => unreadBy.includes(user.id);
    const notifications = data.notifications.filter(({ userId, read }) => userId === user.id && !read);
    return {
      conversationsUnread: conversationsOf(user, user.accountCode, data).filter(isUnread).length,
      notificationsUnread: notifications.length,
    };
  }),

  route('GET', '/accounts/:acc/calendars', ({ data, organisation: { accountCode } }): AccountCalendar[] =>
    data.calendars.filter((one) => one.accountCode === accountCode).map(({ id, name }) => ({ id, name })),
  ),

  route('GET', '/me/conversations', ({ query, user, organisation, data }) => {
    const size = Number(query.get('pageSize') ?? 25);
    // Pages count from 1: page 2 of 25 starts at index 25. A page past the end is an empty list.
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    return conversationsOf(user, organisation.accountCode, data)
      .slice(start, start + size)
      .map((one) => shown(one, user, data));
  }),

  route('GET', '/me/accounts/:acc/conversations/:id', ({ params, user, data }) =>
    shown(find(params.id, user, params.acc, data), user, data),
  ),

  route('GET', '/me/accounts/:acc/conversations/:id/users', ({ params, user, data }): UserSummary[] =>
    find(params.id, user, params.acc, data).memberIds.map((id) => userSummary(data, id, params.acc)),
  ),

  route('GET', '/me/accounts/:acc/conversations/:id/messages', ({ params, query, user, data }) => {
    const conversation = find(params.id, user, params.acc, data);
    const size = Number(query.get('pageSize') ?? 15);
    const start = (Number(query.get('page') ?? 1) - 1) * size;
    // Page 1 holds the newest messages. toReversed makes a copy; reversing in place would break
    // the stored order that newestOf and shown rely on.
    return conversation.messages
      .toReversed()
      .slice(start, start + size)
      .map((message) => shownMessage(message, conversation, data));
  }),

  route('POST', '/me/accounts/:acc/conversations', ({ body, user, organisation, data }) => {
    const request = expectBody(body, {
      userId: number,
      memberGroupingType: oneOf(1, 2, 3, 4, 5, 6),
      memberIds: idList,
      readOnly: optional(flag),
      sendEmail: optional(flag),
      sendSMS: optional(flag),
    });
    const { memberGroupingType: type } = request;
    const rights = membershipIn(organisation.accountCode, user);
    // Type 1 is open to every member, 2 and 3 need admin 1, and 4 to 6 need fullUserAccess as
    // well. Somebody without a membership has no rights here and is refused from type 2 up.
    if ((type > 1 && rights?.admin !== 1) || (type > 3 && !rights?.fullUserAccess)) refuse(403, 'Only for coaches');
    const { name, memberIds } = membersOf(type, request.memberIds, organisation, data);
    // Must be checked before the user is added below, since after that the list is never empty.
    if (!memberIds.length) refuse(400, 'A conversation needs somebody to talk to');

    // The user always takes part, and the Set keeps each id once: user 12 asking for 7, 12 and 7
    // gets [7, 12]. The compare function matters, as a plain sort goes by text and would put 12
    // before 7.
    const ids = [...new Set([user.id, ...memberIds])].sort((a, b) => a - b);
    // The same conversation has the same organisation, name, members and read-only state. A named
    // group with the same members doesn't match a type 1 request, whose name is undefined. Both id
    // lists are sorted before they are joined, so the stored order has no effect.
    const isSame = (one: StoredConversation) =>
      one.accountCode === organisation.accountCode &&
      one.name === name &&
      one.isReadOnly === Boolean(request.readOnly) &&
      one.memberIds.toSorted((a, b) => a - b).join() === ids.join();
    // Searches all conversations, not just those the user can see, so that one the user deleted is
    // opened again instead of made twice.
    const existing = data.conversations.find(isSame);
    if (existing) {
      // It comes back only to the one who asks. Others who deleted it get it back with the next
      // message.
      existing.deletedBy = existing.deletedBy.filter((id) => id !== user.id);
      return shown(existing, user, data);
    }
    // No event goes out for a new conversation, and it is unread by nobody, since it holds nothing
    // to read yet.
    const conversation: StoredConversation = {
      id: ++data.lastId,
      accountCode: organisation.accountCode,
      name,
      memberIds: ids,
      unreadBy: [],
      mutedBy: [],
      deletedBy: [],
      isReadOnly: Boolean(request.readOnly),
      createdAt: data.clock(),
      messages: [],
    };
    data.conversations.push(conversation);
    return shown(conversation, user, data);
  }),

  route('POST', '/me/accounts/:acc/conversations/:id/messages', ({ params, body, user, data, service }) => {
    const conversation = find(params.id, user, params.acc, data);
    const { messageBody, mediaId } = expectBody(body, {
      messageBody: text,
      userId: number,
      mediaId: optional(number),
      sendSMS: optional(flag),
      sendEmail: optional(flag),
    });
    // Anyone whose admin value isn't 1 counts as an athlete, also somebody without a membership.
    const isAthlete = membershipIn(params.acc, user)?.admin !== 1;
    if (conversation.isReadOnly && isAthlete) refuse(403, 'You cannot write here');
    // An id that matches nothing is refused rather than sending the text alone. Without an id, the
    // medium is simply null.
    const media = data.media.find(({ id }) => id === mediaId) ?? null;
    if (mediaId !== undefined && !media) refuse(400, 'No such medium');
    // An empty text is fine as long as there is a medium.
    if (!messageBody && !media) refuse(400, 'A message needs a text or a picture');

    const sentAt = data.clock();
    // The writer is the user who makes the request, whatever userId the body holds.
    const message: StoredMessage = { id: ++data.lastId, userId: user.id, text: messageBody, sentAt, media };
    conversation.messages.push(message);
    // Replaces the whole list: everybody but the writer now has something to read, and the writer
    // counts as having read what came before.
    conversation.unreadBy = conversation.memberIds.filter((memberId) => memberId !== user.id);
    conversation.deletedBy = [];
    // Has to follow the changes above, because each payload shows the member's unread state and
    // the latest message.
    tell(conversation, message, data, service);
    return shownMessage(message, conversation, data);
  }),

  route('PUT', '/me/accounts/:acc/conversations/:id', ({ params, body, user, data }) => {
    const conversation = find(params.id, user, params.acc, data);
    const { muted } = expectBody(body, { muted: flag });
    // The user is taken out first in either case, so muting twice doesn't store the id twice.
    const others = conversation.mutedBy.filter((id) => id !== user.id);
    conversation.mutedBy = muted ? [...others, user.id] : others;
    return shown(conversation, user, data);
  }),

  route('PATCH', '/me/accounts/:acc/conversations/read', ({ params, body, user, data }) => {
    const ids = expectIds(body);
    // Ids that the user can't see end up as errors in the answer. One that was read already still
    // counts as successful.
    const read = conversationsOf(user, params.acc, data).filter(({ id }) => ids.includes(id));
    for (const conversation of read) conversation.unreadBy = conversation.unreadBy.filter((id) => id !== user.id);
    return batch(
      ids,
      read.map(({ id }) => id),
    );
  }),

  route('PATCH', '/me/accounts/:acc/conversations/delete', ({ params, body, user, data }) => {
    const ids = expectIds(body);
    const deleted = conversationsOf(user, params.acc, data).filter(({ id }) => ids.includes(id));
    // The conversation itself stays in data.conversations, so starting the same one again finds it
    // with its messages. An id may enter deletedBy twice, which changes nothing, as the list is
    // only searched, filtered or emptied.
    for (const conversation of deleted) {
      // One in which nobody has written goes for all.
      conversation.deletedBy.push(...(conversation.messages.length ? [user.id] : conversation.memberIds));
      conversation.unreadBy = conversation.unreadBy.filter((id) => id !== user.id);
    }
    return batch(
      ids,
      deleted.map(({ id }) => id),
    );
  }),
];
