import { authedClient, recordOf, rowsOf } from '@/platform/http';
import { randomId } from '@/platform/randomId';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import type { MediaItem } from '@/shared/types';
import { orArrived } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { readFailure } from '@/store/serverFailure';
import { type AppThunk, type StoreAccess, serverOperation } from '@/store/serverOperation';
import { sendingEnded, writtenKey } from '@/store/written';

import type { Conversation, ConversationMessage, SendMessageRequest } from '../types';
import {
  conversationsActions,
  messageQueued,
  messageSent,
  messageWithdrawn,
  type OutgoingMessage,
} from './conversationsActions';
import { conversationPath } from './conversationsOperations';
import { heldConversation, messagesOf } from './conversationsReducer';
import { type Draft, draftOf } from './draft';

const newestId = (state: RootState, conversation: Conversation) => {
  const { data } = state.conversations;
  const { of, data: held } = data.plainConversationMessages;
  const shown = of === messagesOf(conversation) ? held?.[0]?.id : undefined;
  return Math.max(0, shown ?? 0, heldConversation(data, conversation.id)?.latestMessage?.id ?? 0);
};

/**
 * Looks among the newest messages, as soon as they can be had, for one whose answer got lost. It stays pale meanwhile.
 */
async function findSent(conversation: Conversation, sent: OutgoingMessage, { stopIfOver }: StoreAccess) {
  for (let pause = 1000; ; pause = Math.min(2 * pause, 30_000)) {
    stopIfOver();
    try {
      const newest = rowsOf(await authedClient.get<ConversationMessage[]>(`${messagesOf(conversation)}&page=1`));
      return newest.find(
        ({ id, userId, messageBody, media }) =>
          id > (sent.after ?? 0) && userId === sent.userId && messageBody === sent.text && media?.id === sent.media?.id,
      );
    } catch (error) {
      // The user no longer has the conversation.
      if ([403, 404].includes(readFailure(error).response?.status ?? 0)) throw error;
    }
    await wait(pause);
  }
}

/**
 * Sends a message, after those written before it in its conversation. What could not be sent is back in the box there,
 * and the user knows, wherever he is by then.
 */
export const sendMessage =
  (
    conversation: Conversation,
    { text, ...copies }: Omit<Partial<Draft>, 'media'> & { text: string },
    /** Its photo, video or GIF, which may still be on its way: false if it doesn't arrive, which has been told. */
    arriving?: Promise<MediaItem | undefined | false>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState, { operations }) => {
    const { currentUser } = getState().auth.data;
    const { id: userId = 0 } = currentUser;
    const key = randomId();
    const draft = writtenKey(currentUser, draftOf(conversation.id));
    const giveBack = (values: Partial<Draft>) => dispatch(sendingEnded({ key: draft, back: { id: key, values } }));
    dispatch(messageQueued({ key, conversationId: conversation.id, userId, text }));
    await operations.inTurn(messagesOf(conversation), async () => {
      const media = await arriving;
      const queued = getState().conversations.data.outgoing.find((one) => one.key === key);
      // Its writer has left meanwhile.
      if (!queued) return;
      if (media === false) {
        dispatch(messageWithdrawn(key));
        giveBack({ text, ...copies });
        return;
      }
      const sent = { ...queued, media, after: newestId(getState(), conversation) };
      dispatch(messageSent(sent));
      const request: SendMessageRequest = {
        messageBody: text,
        userId,
        ...(media && { mediaId: media.id }),
        ...(copies.isSMSChecked && { sendSMS: true }),
        ...(copies.isEmailChecked && { sendEmail: true }),
      };
      const outcome = await dispatch(
        serverOperation({
          actions: conversationsActions.createNewPlainMessage,
          fallback: 'An Unknown Error Occurred',
          noAnswer: 'An Unknown Error Occurred',
          request: (store) =>
            orArrived(
              async () =>
                recordOf(
                  await authedClient.post<ConversationMessage>(`${conversationPath(conversation)}/messages`, request),
                  'id',
                ),
              () => findSent(conversation, sent, store),
            ),
        }),
      );
      dispatch(messageWithdrawn(key));
      if (outcome.status !== 'failed') return;
      giveBack({ text, media: media ? [media] : [], ...copies });
      void showAlert('Sending Message Failed', outcome.text);
    });
  };
