import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { AccountCalendar, UserSummary } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import { type Conversation, ConversationMessage } from '../types';
import type { RecipientType } from './recipientTypes';

/** `place` orders the conversations, also those without a message. */
export type ListedConversation = Conversation & { place: number };

/** `isAwaited`: its page is waiting for it. Without a conversation the service has not said which one it is. */
type Started = { conversation: Conversation | undefined; isAwaited: boolean };

export const conversationsActions = {
  fetchConversations: operationActions<ListedConversation[]>('FETCH_CONVERSATIONS'),
  fetchConversationById: operationActions<Conversation>('FETCH_CONVERSATION_BY_ID'),
  fetchPlainConversationMessages: loadActions<ConversationMessage[], string>(
    'FETCH_PLAIN_CONVERSATION_MESSAGES',
    list(ConversationMessage),
  ),
  fetchConversationParticipants: loadActions('FETCH_CONVERSATION_PARTICIPANTS', list(UserSummary)),
  fetchCalendars: loadActions('FETCH_CALENDARS', list(AccountCalendar)),
  createConversation: operationActions<Started, string>('CREATE_CONVERSATION'),
  createNewPlainMessage: operationActions<ConversationMessage | undefined, string>('CREATE_NEW_PLAIN_MESSAGE'),
  muteNotifications: operationActions<Pick<Conversation, 'id' | 'muted'>>('MUTE_NOTIFICATIONS'),
  deleteConversations: operationActions('DELETE_CONVERSATIONS'),
  markAsRead: operationActions<readonly number[]>('MARK_CONVERSATIONS_AS_READ'),
};

/** The conversation that the user is looking at. */
export const setActiveConversation = createAction<number | null>('SET_ACTIVE_CONVERSATION');

/** A live event, with its conversation as it is by now. */
export const setIncomingMessage = createAction<ConversationMessage & { conversation: Conversation }>(
  'SET_INCOMING_ACTIVE_MESSAGE',
);

export type Typing = { conversationId: number; userId: number };
export const setIsTypingTrue = createAction<Typing>('SET_IS_TYPING_TRUE');
/** Without a user: nobody is typing any more. */
export const setIsTypingFalse = createAction<Typing | undefined>('SET_IS_TYPING_FALSE');

/** Ids of the marked rows. Null while rows can't be marked. */
export const setCheckedItems = createAction<number[] | null>('SET_CHECKED_ITEMS');

// ---- a new conversation

/** Whether the message is also sent by SMS or e-mail. */
export type Copies = { isSMSChecked: boolean; isEmailChecked: boolean };
/** The recipients of a new conversation. */
export type Recipients = Copies & { type: RecipientType | ''; ids: number[] };

export const setActiveConversationsModal = createAction<boolean>('SET_ACTIVE_CONVERSATIONS_MODAL');
/** Chooses another type, without anybody chosen. */
export const setRecipientType = createAction<RecipientType>('SET_RECIPIENT_TYPE');
export const setSelectedActiveRecipients = createAction<number[]>('SET_SELECTED_ACTIVE_RECIPIENTS');
export const setCopies = createAction<Partial<Copies>>('SET_IS_COPY_CHECKED');
