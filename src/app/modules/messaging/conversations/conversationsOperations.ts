import type { Route } from '@react-navigation/native';

import { authedClient, readAnswer } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { countedAs, list, readAs } from '@/platform/schema';
import { showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import type { PageParams } from '@/shared/navigation/pages';
import { deletion } from '@/store/deletion';
import { draftWritten, inForm, isSame, underWay, writersKey } from '@/store/drafts';
import { idAt } from '@/store/loaded';
import { loadFrom, pageBelow } from '@/store/loadFrom';
import { orAgain } from '@/store/orArrived';
import { isRefused, UNKNOWN_ERROR } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { changeSeveral, fetchUnreadMessageCount } from '../operations';
import { Conversation, type CreateConversationRequest } from '../types';
import { conversationsActions, setCheckedItems } from './conversationsActions';
import {
  type ConversationKey,
  conversationPath,
  conversationsOf,
  heldConversation,
  placeOf,
} from './conversationsReducer';
import { draftKeyOf } from './draft';
import { recipientTypes } from './recipientTypes';
import { settleSent } from './sendMessage';

/**
 * A conversation without a message has no time, and stays where the service puts it. Those of another organisation come if
 * the user has turned to that on another phone.
 */
function withPlaces(rows: Conversation[], accountCode = 0) {
  let place = Date.now();
  const own = rows.filter((row) => !row.accountCode || row.accountCode === accountCode);
  const placed = own.map((row) => {
    place = placeOf(row.latestMessage) ?? place;
    return { ...row, accountCode, place };
  });
  return countedAs(rows, placed);
}

/** `ifRunning: 'wait'`: a running load shows its result before the next one starts. */
export const fetchConversations = (question: string, page = 1, ifRunning?: 'wait') =>
  serverOperation({
    actions: conversationsActions.fetchConversations,
    question,
    page,
    ifRunning,
    request: async ({ getState }) => {
      const { auth, conversations } = getState();
      return pageBelow(conversations.data.conversations.data, page, async (number) =>
        withPlaces(
          readAnswer(list(Conversation), await authedClient.get(`/me/conversations?page=${number}&pageSize=25`)),
          auth.data.currentUser.accountCode,
        ),
      );
    },
    next: (rows, { dispatch }) => {
      for (const row of rows) if (row.latestMessage) dispatch(settleSent(row.id, [row.latestMessage]));
    },
  });

/** Shows why a conversation can't be opened, and goes back to the list. */
async function leave(text: string) {
  await showAlert('Opening Conversation Failed', text);
  openPage('Messaging');
}

export const fetchConversationById = (conversation: ConversationKey) =>
  serverOperation({
    actions: conversationsActions.fetchConversationById,
    question: conversationPath(conversation),
    request: async () => ({
      ...readAnswer(Conversation, await authedClient.get(conversationPath(conversation))),
      accountCode: conversation.accountCode,
    }),
  });

/** Loads the newest messages of a conversation, or an older page. */
export const fetchPlainConversationMessages =
  (question: string, page = 1, ifRunning?: 'wait'): Operation =>
  async (dispatch, getState) => {
    const conversationId = idAt(question);
    const outcome = await dispatch(
      loadFrom(conversationsActions.fetchPlainConversationMessages, question, {
        page,
        ifRunning,
        fallback: UNKNOWN_ERROR,
      }),
    );
    if (outcome.status === 'done') dispatch(settleSent(conversationId, outcome.result));
    const isInFront = getState().conversations.data.activeConversationId === conversationId;
    if (page === 1 && isInFront && outcome.status === 'failed' && isRefused(outcome.failure)) void leave(outcome.text);
    return outcome;
  };

/** The waiting page of a conversation that is being started, if it still shows. */
function waitingPage() {
  const route = navigationRef.getCurrentRoute() as Route<string> | undefined;
  const { conversationId }: PageParams['ConversationScreen'] = route?.params ?? {};
  return route?.name === 'ConversationScreen' && !conversationId ? route.key : undefined;
}

/** Starts a conversation with the chosen people. Its page is already open. */
export const createNewConversation =
  (isReadOnly: boolean): Operation =>
  async (dispatch, getState) => {
    const { id: userId = 0, accountCode = 0 } = getState().auth.data.currentUser;
    const { type, ids, isEmailChecked, isSMSChecked } = getState().conversations.data.recipients;
    const page = waitingPage();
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
        fallback: UNKNOWN_ERROR,
        request: async () => {
          // If there is one with these people, the service answers with that.
          const { data } = await orAgain(() => authedClient.post(conversationsOf(accountCode), request));
          const conversation = readAs(Conversation, data);
          return { conversation: conversation && { ...conversation, accountCode }, isAwaited: page === waitingPage() };
        },
      }),
    );
    if (outcome.status === 'failed' && page === waitingPage()) void leave(outcome.text);
    if (outcome.status !== 'done') return outcome;
    const { conversation, isAwaited } = outcome.result;
    if (!conversation) {
      void dispatch(fetchConversations(conversationsOf(accountCode)));
      if (isAwaited) openPage('Messaging');
      return outcome;
    }
    const { id, latestMessage } = conversation;
    if (!isAwaited) {
      // The user has gone back meanwhile: the empty conversation would stay in everybody's list. Unless he has started
      // the same once more.
      const { activeConversationId, recipients } = getState().conversations.data;
      const isSameAgain = waitingPage() && isSame([type, ids], [recipients.type, recipients.ids]);
      if (!latestMessage && activeConversationId !== id && !isSameAgain) void dispatch(deleteConversations([id]));
      return outcome;
    }
    // Its first message also goes out this way.
    if (isEmailChecked || isSMSChecked) {
      const key = writersKey(getState().auth.data.currentUser, draftKeyOf(id));
      const begun = inForm(getState().drafts[key]);
      const values = { ...begun?.values, isEmailChecked, isSMSChecked };
      dispatch(draftWritten({ key, draft: { id: randomId(), ...begun, values } }));
    }
    openPage('ConversationScreen', { conversationId: id });
    return outcome;
  };

/** The user leaves a conversation. If he has started it and nobody has written, it is deleted. */
export const leaveConversation =
  (id: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { auth, conversations, drafts } = getState();
    const { data } = conversations;
    const sent = underWay(drafts[writersKey(auth.data.currentUser, draftKeyOf(id))]);
    const isEmpty = !heldConversation(data, id)?.latestMessage && !sent.length;
    if (data.newConversationId !== id || !isEmpty) return;
    await dispatch(deleteConversations([id]));
  };

export const muteNotifications = (conversation: ConversationKey, muted: boolean) =>
  serverOperation({
    actions: conversationsActions.muteNotifications,
    request: async () => {
      await orAgain(() => authedClient.put(conversationPath(conversation), { muted }));
      return { id: conversation.id, muted };
    },
  });

export const deleteConversations =
  (ids: readonly number[]): Operation =>
  async (dispatch, getState) => {
    const { accountCode = 0 } = getState().auth.data.currentUser;
    const outcome = await dispatch(
      deletion({
        actions: conversationsActions.deleteConversations,
        paths: ids.map((id) => conversationPath({ accountCode, id })),
        remove: () => authedClient.patch(`${conversationsOf(accountCode)}/delete`, ids),
        look: authedClient.get,
      }),
    );
    void dispatch(fetchUnreadMessageCount());
    return outcome;
  };

export const markAsRead =
  (ids: readonly number[]): Operation<readonly number[]> =>
  async (dispatch, getState) => {
    const path = conversationsOf(getState().auth.data.currentUser.accountCode);
    const newest = () => ids.map((id) => heldConversation(getState().conversations.data, id)?.latestMessage?.id);
    const before = newest();
    return dispatch(
      serverOperation({
        actions: conversationsActions.markAsRead,
        request: async () => (await changeSeveral(`${path}/read`, ids)).successful,
        next: (_, store) => {
          void store.dispatch(fetchUnreadMessageCount());
          // Only the service knows whether a message that came meanwhile counts as read.
          if (!isSame(before, newest())) void store.dispatch(fetchConversations(path, 1, 'wait'));
        },
      }),
    );
  };

/** Marks the ticked conversations as read. */
export const markCheckedAsRead =
  (ids: readonly number[]): AppThunk =>
  async (dispatch) => {
    const outcome = await dispatch(telling(markAsRead(ids)));
    if (outcome.status === 'done') dispatch(setCheckedItems(null));
  };
