import { authedClient, readAnswer } from '@/platform/http';
import { id, list, readAs, record } from '@/platform/schema';
import { openPage } from '@/shared/navigation/openPage';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';
import { foundGone } from '@/store/sharedActions';

import { Conversation, type CreateConversationRequest } from '../types';
import { type ConversationKey, conversationsOf, heldConversation } from './conversationsReducer';
import { draftKeyOf } from './draft';
import { recipientTypes } from './recipientTypes';

const Members = list(record({ id }));

/**
 * The other one of two between whom nothing has been written yet. If he has started the conversation too, and leaves it
 * like that, it is deleted for both.
 */
export function silentPartner({ auth, conversations }: RootState, { id: conversationId }: ConversationKey) {
  const { latestMessage, members } = heldConversation(conversations.data, conversationId) ?? {};
  if (latestMessage !== null) return undefined;
  const others = readAs(Members, members)?.filter((one) => one.id !== auth.data.currentUser.id);
  return others?.length === 1 ? others[0]?.id : undefined;
}

/** Starts a conversation with him once more, which may have another id then. */
export const startAnew =
  ({ accountCode, id: before }: ConversationKey, partnerId: number): AppThunk<Promise<ConversationKey>> =>
  async (dispatch, getState) => {
    const request: CreateConversationRequest = {
      userId: getState().auth.data.currentUser.id ?? 0,
      memberGroupingType: recipientTypes.Users,
      memberIds: [partnerId],
    };
    const answer = await orAgain(() => authedClient.post(conversationsOf(accountCode), request));
    const { id: conversationId } = readAnswer(Conversation, answer);
    if (conversationId !== before) {
      if (getState().conversations.data.activeConversationId === before) {
        openPage('ConversationScreen', { conversationId });
      }
      dispatch(foundGone({ path: draftKeyOf(before), isChange: false }));
    }
    return { accountCode, id: conversationId };
  };
