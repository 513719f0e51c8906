import type { AxiosRequestConfig, AxiosResponse } from 'axios';

import { authedClient, readAnswer } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { list, readAs } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { sendDraft } from '@/shared/drafts/sendDraft';
import { showAlert } from '@/shared/feedback/alerts';
import { registerAddress } from '@/shared/media/uploadMedia';
import type { MediaItem } from '@/shared/types';
import { type Creation, creation } from '@/store/creation';
import { draftWritten, sendingEnded, underWay, writersKey } from '@/store/drafts';
import { withPage } from '@/store/loadFrom';
import { findAmongNew, isSameText } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { Refusal, readFailure, UNKNOWN_ERROR } from '@/store/serverFailure';
import type { AppThunk, Operation, StoreAccess } from '@/store/serverOperation';

import { ConversationMessage, type SendMessageRequest } from '../types';
import { conversationsActions } from './conversationsActions';
import { type ConversationKey, conversationPath, heldConversation, messagesOf, rankOf } from './conversationsReducer';
import { draftKeyOf, isNewGif, type MessageValues, nothingWritten } from './draft';
import { silentPartner, startAnew } from './startAnew';

const SECOND = 1000;
/** How long sending is tried again. A message that went out later would come as a surprise. */
const PATIENCE = 3600 * SECOND;
const LONGEST_PAUSE = 60 * SECOND;
const NO_CONNECTION = 'There was no connection for an hour.';

/** The newest known message's rank. Later messages have higher ones. */
function newestRank({ conversations: { data } }: RootState, conversation: ConversationKey) {
  const { question, data: held } = data.plainConversationMessages;
  const shown = question === messagesOf(conversation) ? held?.[0] : undefined;
  const latest = heldConversation(data, conversation.id)?.latestMessage;
  return Math.max(shown ? rankOf(shown) : 0, latest ? rankOf(latest) : 0);
}

/** Whether a message is the user's own, with the same content. */
const isAsSent =
  ({ text, media: [own] }: MessageValues, writerId: number | undefined) =>
  ({ userId, messageBody, media }: ConversationMessage) => {
    const isOwnMedium = own && isNewGif(own) ? media?.mediaUrl === own.mediaUrl : media?.id === own?.id;
    return userId === writerId && isSameText(messageBody, text) && isOwnMedium;
  };

/** Messages that appear in their conversation have arrived, even if their answer got lost. */
export const settleSent =
  (conversationId: number, messages: ConversationMessage[]): AppThunk =>
  (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const key = writersKey(currentUser, draftKeyOf(conversationId));
    for (const { id, values, sending, unanswered } of getState().drafts[key] ?? []) {
      const isIt = isAsSent({ ...nothingWritten, ...values }, currentUser.id);
      if (!unanswered || !messages.some((message) => rankOf(message) > unanswered.since && isIt(message))) continue;
      dispatch(sending ? sendingEnded({ key, sending }) : draftWritten({ key, draft: { id, values: {} } }));
    }
  };

/**
 * Tries until there is an answer, or nobody waits for it any more: ever more rarely, but at once when the network or the
 * user is back, or another message is to go out.
 */
async function patiently<Result>(
  run: (tries: number) => Promise<Result>,
  isAwaited: () => boolean,
  store: StoreAccess,
) {
  const chances = () => store.getState().network.chances;
  let pause = SECOND;
  for (let tries = 1; ; tries += 1) {
    // Before the try: one that hangs while the network comes back is followed by another at once.
    const before = chances();
    try {
      return await run(tries);
    } catch (error) {
      if (!readFailure(error).isUnanswered) throw error;
      const next = Date.now() + pause;
      do {
        await wait(SECOND);
        store.stopIfOver();
        if (!isAwaited()) throw error;
      } while (Date.now() < next && chances() === before);
    }
    pause = chances() === before ? Math.min(2 * pause, LONGEST_PAUSE) : SECOND;
  }
}

const postMessage =
  (
    conversation: ConversationKey,
    { text, isSMSChecked, isEmailChecked }: MessageValues,
    medium: MediaItem | undefined,
  ): AppThunk<Promise<AxiosResponse<unknown>>> =>
  async (dispatch, getState) => {
    const partnerId = silentPartner(getState(), conversation);
    const body: SendMessageRequest = {
      messageBody: text,
      userId: getState().auth.data.currentUser.id ?? 0,
      ...(medium && { mediaId: medium.id }),
      ...(isSMSChecked && { sendSMS: true }),
      ...(isEmailChecked && { sendEmail: true }),
    };
    const post = (to: ConversationKey, config?: AxiosRequestConfig) =>
      authedClient.post(`${conversationPath(to)}/messages`, body, config);
    if (partnerId === undefined) return post(conversation);
    const answer = await post(conversation, { validateStatus: (status) => status < 300 || status === 404 });
    return answer.status === 404 ? post(await dispatch(startAnew(conversation, partnerId))) : answer;
  };

/** Sends a message until it has arrived. After a lost answer it is looked for, and sent again only if it is not there. */
const createMessage =
  (conversation: ConversationKey) =>
  (message: MessageValues, pressedAt = 0, isUnderWay = () => true): Creation<ConversationMessage | undefined> => {
    /** Not once it was seen in its conversation, its writer has stopped it, or the time is over. */
    const isAwaited = () => isUnderWay() && Date.now() <= pressedAt + PATIENCE;
    const find = async (since: number, { getState }: StoreAccess) =>
      findAmongNew(
        async (page) =>
          readAnswer(list(ConversationMessage), await authedClient.get(withPage(messagesOf(conversation), page))),
        (one) => rankOf(one) > since,
        isAsSent(message, getState().auth.data.currentUser.id),
      );
    return creation({
      actions: conversationsActions.createNewPlainMessage,
      fallback: UNKNOWN_ERROR,
      noAnswer: NO_CONNECTION,
      mark: (_, getState) => newestRank(getState(), conversation),
      send: (store, since) =>
        patiently(
          async (tries) => {
            const found = tries > 1 ? await find(since, store) : undefined;
            if (found) return found;
            const [own] = message.media;
            const medium = own && isNewGif(own) ? await registerAddress(own.mediaUrl) : own;
            if (!isAwaited()) throw new Refusal(NO_CONNECTION);
            const { data } = await store.dispatch(postMessage(conversation, message, medium));
            // What has been answered is not sent again, even if the message can't be read or found.
            return readAs(ConversationMessage, data) ?? find(since, store).catch(() => undefined);
          },
          isAwaited,
          store,
        ),
      look: ({ since }, store) => patiently(() => find(since, store), isAwaited, store),
    });
  };

/** How a conversation's draft is sent. */
export const messageSender = (conversation: ConversationKey) => ({
  name: 'Your message',
  create: createMessage(conversation),
  isInTurn: true,
  tell: (reason: string) => void showAlert('Sending Message Failed', reason),
});

/** Sends a message past the box. */
export const sendMessage =
  (conversation: ConversationKey, values: Partial<MessageValues>): Operation =>
  (dispatch, getState) => {
    const { create, ...rest } = messageSender(conversation);
    return dispatch(
      sendDraft({
        ...rest,
        sender: { create },
        writer: getState().auth.data.currentUser,
        draftKey: draftKeyOf(conversation.id),
        draft: { id: randomId(), values: { ...nothingWritten, ...values } },
      }),
    );
  };

/** Takes back a message that is still on its way: it returns to the box, as a new one. Those behind it go out. */
export const takeBack =
  (conversationId: number, id: string): AppThunk =>
  (dispatch, getState) => {
    const key = writersKey(getState().auth.data.currentUser, draftKeyOf(conversationId));
    const draft = underWay(getState().drafts[key]).find((one) => one.id === id);
    if (!draft) return;
    const { sending, ...back } = draft;
    dispatch(sendingEnded({ key, sending, back: { ...back, id: randomId() } }));
  };
