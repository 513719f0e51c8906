import { authedClient, readAnswer } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { list, readAs } from '@/platform/schema';
import { wait } from '@/platform/wait';
import { sendDraft } from '@/shared/drafts/sendDraft';
import { showAlert } from '@/shared/feedback/alerts';
import type { MediaItem } from '@/shared/types';
import { type Creation, creation } from '@/store/creation';
import { draftWritten, sendingEnded, writersKey } from '@/store/drafts';
import { withPage } from '@/store/loadFrom';
import { findAmongNew, isSameText } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { Refusal, readFailure } from '@/store/serverFailure';
import type { AppThunk, Operation, StoreAccess } from '@/store/serverOperation';

import { ConversationMessage, type SendMessageRequest } from '../types';
import { conversationsActions } from './conversationsActions';
import { type ConversationKey, conversationPath, heldConversation, messagesOf } from './conversationsReducer';
import { draftKeyOf, type MessageValues, nothingWritten } from './draft';

/** How long (ms) sending is tried again. A message that went out later would come as a surprise. */
const PATIENCE = 3_600_000;
const LONGEST_PAUSE = 15_000;
const UNKNOWN = 'An Unknown Error Occurred';
const TOO_LATE = 'It has waited too long for its turn.';

/** The newest known message's id. Later messages have higher ones. */
function newestId({ conversations: { data } }: RootState, conversation: ConversationKey) {
  const { of, data: held } = data.plainConversationMessages;
  const shown = of === messagesOf(conversation) ? held?.[0]?.id : undefined;
  return Math.max(shown ?? 0, heldConversation(data, conversation.id)?.latestMessage?.id ?? 0);
}

/** Whether a message is the user's own, with the same content. */
const isAsSent =
  ({ text, media }: MessageValues, writerId: number | undefined) =>
  ({ userId, messageBody, media: medium }: ConversationMessage) =>
    userId === writerId && isSameText(messageBody, text) && medium?.id === media[0]?.id;

/** Messages that appear in their conversation have arrived, even if their answer got lost. */
export const settleSent =
  (conversation: ConversationKey, messages: ConversationMessage[]): AppThunk =>
  (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const key = writersKey(currentUser, draftKeyOf(conversation.id));
    for (const { id, values, sending, unanswered } of getState().drafts[key] ?? []) {
      const isIt = isAsSent({ ...nothingWritten, ...values }, currentUser.id);
      if (!unanswered || !messages.some((message) => message.id > unanswered.since && isIt(message))) continue;
      dispatch(sending ? sendingEnded({ key, sending }) : draftWritten({ key, draft: { id, values: {} } }));
    }
  };

/** Tries until there is an answer, or the time is over. */
async function patiently<Result>(run: (tries: number) => Promise<Result>, end: number, { stopIfOver }: StoreAccess) {
  let failure: unknown = new Refusal(TOO_LATE);
  let pause = 1000;
  for (let tries = 1; Date.now() <= end; tries += 1) {
    try {
      return await run(tries);
    } catch (error) {
      if (!readFailure(error).isUnanswered) throw error;
      failure = error;
    }
    await wait(pause);
    stopIfOver();
    pause = Math.min(2 * pause, LONGEST_PAUSE);
  }
  throw failure;
}

/** Sends a message until it has arrived. After a lost answer it is looked for, and sent again only if it is not there. */
const createMessage =
  (conversation: ConversationKey) =>
  (message: MessageValues, pressedAt: number): Creation<ConversationMessage | undefined> => {
    const end = pressedAt + PATIENCE;
    const { text, media, isSMSChecked, isEmailChecked } = message;
    const path = `${conversationPath(conversation)}/messages`;
    const find = (since: number, writerId: number | undefined) =>
      findAmongNew(
        async (page) =>
          readAnswer(list(ConversationMessage), await authedClient.get(withPage(messagesOf(conversation), page))),
        ({ id }) => id > since,
        isAsSent(message, writerId),
      );
    return creation({
      actions: conversationsActions.createNewPlainMessage,
      fallback: UNKNOWN,
      noAnswer: UNKNOWN,
      mark: (_, getState) => newestId(getState(), conversation),
      send: (store, since) => {
        const { id: userId = 0 } = store.getState().auth.data.currentUser;
        const body: SendMessageRequest = {
          messageBody: text,
          userId,
          ...(media[0] && { mediaId: media[0].id }),
          ...(isSMSChecked && { sendSMS: true }),
          ...(isEmailChecked && { sendEmail: true }),
        };
        // What has been answered is not sent again, even if the message can't be read or found.
        const post = async () =>
          readAs(ConversationMessage, (await authedClient.post(path, body)).data) ??
          find(since, userId).catch(() => undefined);
        return patiently(
          async (tries) => (tries > 1 ? await find(since, userId) : undefined) ?? (await post()),
          end,
          store,
        );
      },
      look: ({ since }, store) => patiently(() => find(since, store.getState().auth.data.currentUser.id), end, store),
    });
  };

/** How a conversation's draft is sent. */
export const messageSender = (conversation: ConversationKey) => ({
  name: 'Your message',
  create: createMessage(conversation),
  isInTurn: true,
  tell: (reason: string) => void showAlert('Sending Message Failed', reason),
});

/** Sends a message past the box. `uploads`: its GIF, which may still have to be registered. */
export const sendMessage =
  (
    conversation: ConversationKey,
    values: Partial<MessageValues>,
    uploads?: Promise<MediaItem[] | undefined>,
  ): Operation =>
  (dispatch, getState) => {
    const { create, ...rest } = messageSender(conversation);
    return dispatch(
      sendDraft({
        ...rest,
        sender: { create },
        writer: getState().auth.data.currentUser,
        draftKey: draftKeyOf(conversation.id),
        draft: { id: randomId(), values: { ...nothingWritten, ...values } },
        uploads,
      }),
    );
  };
