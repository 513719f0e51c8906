import { authedClient, recordOf, rowsOf } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import type { MediaItem } from '@/shared/types';
import { type Sending, sendWritten } from '@/shared/written/sendWritten';
import { withPage } from '@/store/loadFrom';
import { type Earlier, findAmongNew } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { Refusal, readFailure } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';
import { pieceWritten, sendingEnded, writtenKey } from '@/store/written';

import type { ConversationMessage, SendMessageRequest } from '../types';
import { conversationsActions } from './conversationsActions';
import { type ConversationKey, conversationPath, heldConversation, messagesOf } from './conversationsReducer';
import { type Draft, draftOf, nothingWritten } from './draft';

/** For so long (ms) sending is tried again. A message that went out later would come as a surprise. */
const PATIENCE = 3_600_000;
const LONGEST_PAUSE = 15_000;
const UNKNOWN = 'An Unknown Error Occurred';
const TOO_LATE = 'It has waited too long for its turn.';

/** The newest message that is known: what comes after it has a higher id. */
function newestId({ conversations: { data } }: RootState, conversation: ConversationKey) {
  const { of, data: held } = data.plainConversationMessages;
  const shown = of === messagesOf(conversation) ? held?.[0]?.id : undefined;
  return Math.max(shown ?? 0, heldConversation(data, conversation.id)?.latestMessage?.id ?? 0);
}

/** The service may trim a text, and keep an empty one as null. */
const trimmed = (text: string | null) => (text ?? '').trim();

/** Whether a message is the user's own, with the same content. */
const isAsSent =
  ({ text, media }: Draft, writerId: number | undefined) =>
  ({ userId, messageBody, media: medium }: ConversationMessage) =>
    userId === writerId && trimmed(messageBody) === trimmed(text) && medium?.id === media[0]?.id;

/** Messages that show up in their conversation have arrived, even if their answer got lost. */
export const settleSent =
  (conversation: ConversationKey, messages: ConversationMessage[]): AppThunk =>
  (dispatch, getState) => {
    const { currentUser } = getState().auth.data;
    const key = writtenKey(currentUser, draftOf(conversation.id));
    for (const { id, values, sending, tried } of getState().written[key] ?? []) {
      const isIt = isAsSent({ ...nothingWritten, ...values }, currentUser.id);
      if (!tried || !messages.some((message) => message.id > tried.at && isIt(message))) continue;
      dispatch(sending ? sendingEnded({ key, sending }) : pieceWritten({ key, piece: { id, values: {} } }));
    }
  };

/**
 * Sends a message until it has arrived, or the time has come to its `end`. After a lost answer it is looked for, and sent
 * again only if it is not there. `earlier.at`: the newest message before the first try.
 */
const deliver =
  (conversation: ConversationKey, draft: Draft, end: number, earlier?: Earlier): Operation<ConversationMessage> =>
  (dispatch, getState) => {
    const { id: userId = 0 } = getState().auth.data.currentUser;
    const { text, media, isSMSChecked, isEmailChecked } = draft;
    const body: SendMessageRequest = {
      messageBody: text,
      userId,
      ...(media[0] && { mediaId: media[0].id }),
      ...(isSMSChecked && { sendSMS: true }),
      ...(isEmailChecked && { sendEmail: true }),
    };
    const path = `${conversationPath(conversation)}/messages`;
    const post = async () => recordOf(await authedClient.post<ConversationMessage>(path, body), 'id');
    const look = (since: number) =>
      findAmongNew(
        async (page) => rowsOf(await authedClient.get<ConversationMessage[]>(withPage(messagesOf(conversation), page))),
        ({ id }) => id > since,
        isAsSent(draft, userId),
      );
    return dispatch(
      serverOperation({
        actions: conversationsActions.createNewPlainMessage,
        fallback: UNKNOWN,
        noAnswer: UNKNOWN,
        request: async ({ stopIfOver }) => {
          let since = earlier?.at;
          let failure: unknown = new Refusal(TOO_LATE);
          for (let pause = 1000; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
            try {
              const sent = since === undefined ? undefined : await look(since);
              if (sent) return sent;
              if (earlier?.isSoughtOnly) throw new Refusal('It has not arrived');
              if (Date.now() > end) break;
              since ??= newestId(getState(), conversation);
              return await post();
            } catch (error) {
              if (!readFailure(error).isUnanswered) throw error;
              failure = error;
            }
            await wait(pause);
            stopIfOver();
          }
          throw failure;
        },
      }),
    );
  };

/** How the messages of a conversation go out, for `send` of `useWritten`. */
export const sendingMessage =
  (conversation: ConversationKey): AppThunk<Sending<Draft>> =>
  (dispatch, getState) => {
    const end = Date.now() + PATIENCE;
    return {
      request: (entered, earlier) => dispatch(deliver(conversation, { ...nothingWritten, ...entered }, end, earlier)),
      tell: (text) => void showAlert('Sending Message Failed', text),
      isInTurn: true,
      mark: () => newestId(getState(), conversation),
    };
  };

/** Sends a message past the box. `arriving`: its GIF, which may still have to be registered. */
export const sendMessage =
  (conversation: ConversationKey, values: Partial<Draft>, arriving?: Promise<MediaItem[] | undefined>): Operation =>
  (dispatch, getState) =>
    dispatch(
      sendWritten({
        ...dispatch(sendingMessage(conversation)),
        writer: getState().auth.data.currentUser,
        thing: draftOf(conversation.id),
        piece: { id: randomId(), values: { ...nothingWritten, ...values } },
        arriving,
      }),
    );
