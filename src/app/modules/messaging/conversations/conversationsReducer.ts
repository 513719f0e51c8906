import { combineReducers, createReducer } from '@reduxjs/toolkit';

import { readGmt } from '@/shared/time/dates';
import type { AccountCalendar, UserSummary } from '@/shared/types';
import { addRow, changeRows, type LivePages } from '@/store/livePages';
import { type Loaded, loadedFields } from '@/store/loaded';
import { set } from '@/store/set';

import type { Conversation, ConversationMessage } from '../types';
import {
  conversationsActions,
  type ListedConversation,
  type Recipients,
  setActiveConversation,
  setActiveConversationsModal,
  setCheckedItems,
  setCopies,
  setIncomingMessage,
  setIsTypingFalse,
  setIsTypingTrue,
  setRecipientType,
  setSelectedActiveRecipients,
  type Typing,
} from './conversationsActions';

const listed = { pageSize: 25, rank: ({ place }: ListedConversation) => place };
/** The order of messages: by their ids, unless these have letters. */
export const rankOf = (one: ConversationMessage) => (typeof one.id === 'number' ? one.id : (placeOf(one) ?? 0));
const messages = { pageSize: 15, rank: rankOf };

type ConversationsData = {
  conversations: LivePages<ListedConversation>;
  /** The messages of one conversation, newest first. */
  plainConversationMessages: LivePages<ConversationMessage>;
  /** A conversation that was opened without the list. */
  activeConversation: Loaded<Conversation>;
  activeConversationId: number | null;
  /** A conversation that has just been started and has no message yet. */
  newConversationId: number | null;
  usersTyping: Typing[];
  checkedItems: number[] | null;
  conversationParticipants: Loaded<UserSummary[]>;
  calendars: Loaded<AccountCalendar[]>;
  isCreateSheetOpen: boolean;
  recipients: Recipients;
};

const nobody: Recipients = { type: '', ids: [], isSMSChecked: false, isEmailChecked: false };

const initialData: ConversationsData = {
  conversations: {},
  plainConversationMessages: {},
  activeConversation: {},
  activeConversationId: null,
  newConversationId: null,
  usersTyping: [],
  checkedItems: null,
  conversationParticipants: {},
  calendars: {},
  isCreateSheetOpen: false,
  recipients: nobody,
};

/** The order of conversations: by the time of their newest message, and within a second by its id. */
export function placeOf(newest: ConversationMessage | null) {
  const at = newest && readGmt(newest.sentAt ?? '');
  return at ? at.getTime() + (newest.id % 1000 || 0) / 1000 : undefined;
}

export type ConversationKey = Pick<Conversation, 'accountCode' | 'id'>;

// Paths to load from, which are also the questions of the answers.
export const conversationsOf = (accountCode: number | undefined) => `/me/accounts/${accountCode}/conversations`;
export const conversationPath = ({ accountCode, id }: ConversationKey) => `${conversationsOf(accountCode)}/${id}`;
export const messagesOf = (conversation: ConversationKey) =>
  `${conversationPath(conversation)}/messages?pageSize=${messages.pageSize}`;

function addMessage(state: ConversationsData, message: ConversationMessage, conversation: Conversation | undefined) {
  // The sender has stopped typing.
  state.usersTyping = state.usersTyping.filter(
    ({ conversationId, userId }) => conversationId !== message.conversationId || userId !== message.userId,
  );
  if (!conversation || !message.sentAt) return;
  const latestMessage = { ...message, conversation: undefined };
  addRow(state.plainConversationMessages, messagesOf(conversation), latestMessage, messages);
  const row = { ...conversation, latestMessage, place: placeOf(message) ?? Date.now() };
  addRow(state.conversations, conversationsOf(conversation.accountCode), row, listed);
}

/** Changes a conversation in the list and on its own page. */
function changeConversation(state: ConversationsData, ids: readonly number[], change: Partial<Conversation>) {
  const { conversations, activeConversation } = state;
  changeRows(
    conversations,
    ({ id }) => ids.includes(id),
    (row) => ({ ...row, ...change }),
    listed.pageSize,
  );
  const { data } = activeConversation;
  if (data && ids.includes(data.id)) activeConversation.data = { ...data, ...change };
}

export const heldConversation = (
  { conversations, activeConversation }: Pick<ConversationsData, 'conversations' | 'activeConversation'>,
  id: number | undefined,
): Conversation | undefined =>
  conversations.data?.find((one) => one.id === id) ??
  (activeConversation.data?.id === id ? activeConversation.data : undefined);

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(setActiveConversation, (state, { payload }) => {
      state.activeConversationId = payload;
      state.usersTyping = state.usersTyping.filter(({ conversationId }) => conversationId === payload);
    })
    .addCase(setIncomingMessage, (state, { payload }) => addMessage(state, payload, payload.conversation))
    .addCase(conversationsActions.createNewPlainMessage.fulfilled, (state, { payload }) => {
      if (payload) addMessage(state, payload, heldConversation(state, payload.conversationId));
    })
    .addCase(conversationsActions.createConversation.fulfilled, (state, { payload: { conversation, isAwaited } }) => {
      if (!isAwaited) return;
      state.recipients = nobody;
      if (!conversation) return;
      const place = placeOf(conversation.latestMessage) ?? Date.now();
      if (!heldConversation(state, conversation.id)) {
        addRow(state.conversations, conversationsOf(conversation.accountCode), { ...conversation, place }, listed);
      }
      state.activeConversation = { data: conversation, question: conversationPath(conversation) };
      state.newConversationId = conversation.latestMessage ? null : conversation.id;
    })
    .addCase(setIsTypingTrue, (state, { payload }) => {
      const isOpen = payload.conversationId === state.activeConversationId;
      const isKnown = state.usersTyping.some(({ userId }) => userId === payload.userId);
      if (isOpen && !isKnown) state.usersTyping.push(payload);
    })
    .addCase(setIsTypingFalse, (state, { payload }) => {
      state.usersTyping = payload ? state.usersTyping.filter(({ userId }) => userId !== payload.userId) : [];
    })
    .addCase(conversationsActions.muteNotifications.fulfilled, (state, { payload: { id, muted } }) =>
      changeConversation(state, [id], { muted }),
    )
    .addCase(conversationsActions.markAsRead.fulfilled, (state, { payload }) =>
      changeConversation(state, payload, { unreadMessages: false }),
    )
    .addCase(conversationsActions.deleteConversations.fulfilled, (state) => {
      state.checkedItems = state.checkedItems && [];
    })
    .addCase(setCheckedItems, set('checkedItems'))
    .addCase(setActiveConversationsModal, set('isCreateSheetOpen'))
    .addCase(setRecipientType, (state, { payload: type }) => {
      Object.assign(state.recipients, { type, ids: [] });
    })
    .addCase(setSelectedActiveRecipients, (state, { payload }) => {
      state.recipients.ids = [...payload].sort((a, b) => a - b);
    })
    .addCase(setCopies, (state, { payload }) => {
      Object.assign(state.recipients, payload);
    });
  loadedFields(builder, {
    conversations: { load: conversationsActions.fetchConversations, ...listed },
    plainConversationMessages: { load: conversationsActions.fetchPlainConversationMessages, ...messages },
    activeConversation: conversationsActions.fetchConversationById,
    conversationParticipants: conversationsActions.fetchConversationParticipants,
    calendars: conversationsActions.fetchCalendars,
  });
});

export const conversationsReducer = combineReducers({ data });
