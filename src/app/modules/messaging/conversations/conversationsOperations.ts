import { authedClient, recordOf, rowsOf } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { showAlert } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import type { BatchResult } from '@/shared/types';
import { loadFrom } from '@/store/loadFrom';
import { isRefused } from '@/store/serverFailure';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';
import { pieceWritten, underWay, writtenKey } from '@/store/written';

import { fetchUnreadMessageCount } from '../operations';
import type { Conversation, CreateConversationRequest } from '../types';
import { conversationsActions, setCheckedItems } from './conversationsActions';
import { conversationsOf, heldConversation, messagesOf, placeOf } from './conversationsReducer';
import { draftOf } from './draft';
import { recipientTypes } from './recipientTypes';
import { settleSent } from './sendMessage';

type Key = Pick<Conversation, 'accountCode' | 'id'>;

const pathOf = (accountCode: number) => `/me/accounts/${accountCode}/conversations`;
/** The question that a conversation by itself answers. */
export const conversationPath = ({ accountCode, id }: Key) => `${pathOf(accountCode)}/${id}`;

const UNKNOWN = 'An Unknown Error Occurred';

/** Without a message it has no time: it stands where the service puts it. */
const withPlaces = (rows: Conversation[]) => {
  let place = Date.now();
  return rows.map((row) => {
    if (row.latestMessage) place = placeOf(row.latestMessage);
    return { ...row, place };
  });
};

/** `ifRunning`: what is on its way shows first. */
export const fetchConversations =
  ({ page, ifRunning }: { page?: number; ifRunning?: 'wait' } = {}): AppThunk<Promise<Outcome<unknown>>> =>
  async (dispatch, getState) => {
    const { accountCode } = getState().auth.data.currentUser;
    return dispatch(
      serverOperation({
        actions: conversationsActions.fetchConversations,
        of: conversationsOf(accountCode),
        page,
        ifRunning,
        request: async () =>
          withPlaces(rowsOf(await authedClient.get<Conversation[]>(`/me/conversations?page=${page ?? 1}&pageSize=25`))),
      }),
    );
  };

/** Says why a conversation can't be shown, and leads back to the others. */
async function leave(text: string) {
  await showAlert('Opening Conversation Failed', text);
  openPage('Messaging');
}

export const fetchConversationById = (conversation: Key) =>
  loadFrom(conversationsActions.fetchConversationById, conversationPath(conversation), {
    read: (answer) => recordOf(answer, 'id'),
  });

/** The newest messages of a conversation, or an older page. */
export const fetchPlainConversationMessages =
  (
    conversation: Key,
    { page, ifRunning }: { page?: number; ifRunning?: 'wait' } = {},
  ): AppThunk<Promise<Outcome<unknown>>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      loadFrom(conversationsActions.fetchPlainConversationMessages, messagesOf(conversation), {
        page: page ?? 1,
        ifRunning,
        fallback: UNKNOWN,
        noAnswer: UNKNOWN,
      }),
    );
    if (outcome.status === 'done') dispatch(settleSent(conversation, outcome.result));
    if (!page && outcome.status === 'failed' && isRefused(outcome.failure)) void leave(outcome.text);
    return outcome;
  };

export const fetchConversationParticipants = (path: string) =>
  loadFrom(conversationsActions.fetchConversationParticipants, path);
export const fetchCalendars = (path: string) => loadFrom(conversationsActions.fetchCalendars, path);

/** Starts a conversation with those that are chosen. Its page is open already. */
export const createNewConversation =
  (isReadOnly: boolean): AppThunk<Promise<Outcome<unknown>>> =>
  async (dispatch, getState) => {
    const { id: userId = 0, accountCode = 0 } = getState().auth.data.currentUser;
    const { type, ids, isEmailChecked, isSMSChecked } = getState().conversations.data.recipients;
    const request: CreateConversationRequest = {
      userId,
      memberGroupingType: type ? recipientTypes[type] : 0,
      memberIds: ids,
      ...(isEmailChecked && { sendEmail: true }),
      ...(isSMSChecked && { sendSMS: true }),
      ...(isReadOnly && { readOnly: true }),
    };
    const outcome = await dispatch(
      serverOperation({
        actions: conversationsActions.createConversation,
        fallback: UNKNOWN,
        noAnswer: UNKNOWN,
        request: async () => {
          const conversation = recordOf(await authedClient.post<Conversation>(pathOf(accountCode), request), 'id');
          return { conversation, of: conversationPath(conversation) };
        },
      }),
    );
    if (outcome.status === 'failed') void leave(outcome.text);
    if (outcome.status !== 'done') return outcome;
    const { id } = outcome.result.conversation;
    // Its first message goes out the same ways.
    if (isEmailChecked || isSMSChecked) {
      const key = writtenKey(getState().auth.data.currentUser, draftOf(id));
      dispatch(pieceWritten({ key, piece: { id: randomId(), values: { isEmailChecked, isSMSChecked } } }));
    }
    const { name, params } = getState().shared.data.currentNavigation;
    const isAwaited = name === 'ConversationScreen' && !(params as { conversationId?: number })?.conversationId;
    if (isAwaited) openPage('ConversationScreen', { conversationId: id });
    return outcome;
  };

/** The user turns back from a conversation. One that he has started, and in which nobody has written, goes. */
export const leaveConversation =
  (id: number): AppThunk =>
  (dispatch, getState) => {
    const { auth, conversations, written } = getState();
    const { data } = conversations;
    const sent = underWay(written[writtenKey(auth.data.currentUser, draftOf(id))]);
    const isEmpty = !heldConversation(data, id)?.latestMessage && !sent.length;
    if (data.newConversationId === id && isEmpty) void dispatch(deleteConversations([id]));
  };

/** A refusal is told; the row, or the button, shows what the service holds. */
const toldIfRefused = async <Result>(outcome: Promise<Outcome<Result>>) => {
  const ended = await outcome;
  if (ended.status === 'failed') void showAlert('Error', ended.text);
  return ended;
};

export const muteNotifications =
  (conversation: Key, muted: boolean): AppThunk<Promise<Outcome<Conversation>>> =>
  (dispatch) =>
    toldIfRefused(
      dispatch(
        serverOperation({
          actions: conversationsActions.muteNotifications,
          request: async () =>
            recordOf(await authedClient.put<Conversation>(conversationPath(conversation), { muted }), 'id'),
        }),
      ),
    );

export const deleteConversations =
  (ids: number[]): AppThunk<Promise<Outcome<BatchResult>>> =>
  (dispatch, getState) => {
    const { accountCode = 0 } = getState().auth.data.currentUser;
    return toldIfRefused(
      dispatch(
        serverOperation({
          actions: conversationsActions.deleteConversations,
          request: async () =>
            recordOf(await authedClient.patch<BatchResult>(`${pathOf(accountCode)}/delete`, ids), 'successful'),
          next: (_, store) => store.dispatch(fetchUnreadMessageCount(true)),
        }),
      ),
    );
  };

export const markAsRead =
  (ids: number[]): AppThunk<Promise<Outcome<BatchResult>>> =>
  async (dispatch, getState) => {
    const { accountCode = 0 } = getState().auth.data.currentUser;
    return dispatch(
      serverOperation({
        actions: conversationsActions.markAsRead,
        request: async () =>
          recordOf(await authedClient.patch<BatchResult>(`${pathOf(accountCode)}/read`, ids), 'successful'),
        next: (_, store) => store.dispatch(fetchUnreadMessageCount(true)),
      }),
    );
  };

/** Those that are marked in the list. */
export const markCheckedAsRead =
  (ids: number[]): AppThunk =>
  async (dispatch) => {
    const outcome = await dispatch(markAsRead(ids));
    if (outcome.status === 'done') dispatch(setCheckedItems(null));
    if (outcome.status === 'failed') void showAlert('Error', outcome.text);
  };
