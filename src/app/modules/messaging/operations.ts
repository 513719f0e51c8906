import { authedClient, readAnswer } from '@/platform/http';
import { orAgain } from '@/store/orArrived';
import { readBatch } from '@/store/readBatch';
import type { RootState } from '@/store/rootReducer';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { messagingActions } from './actions';
import { UnreadMessages } from './types';

/** The counts come for the organisation that the user is in. */
export const unreadQuestion = ({ auth }: RootState) => `/me/accounts/${auth.data.currentUser.accountCode}/unread`;

/** How much is unread. However many events come at once, it is asked only once more after them. */
export const fetchUnreadMessageCount = (): Operation<UnreadMessages> => (dispatch, getState) =>
  dispatch(
    serverOperation({
      actions: messagingActions.fetchUnreadMessageCount,
      question: unreadQuestion(getState()),
      ifRunning: 'wait',
      request: async () => readAnswer(UnreadMessages, await authedClient.get('me/messages/unread')),
    }),
  );

/** Tells which of them the service has changed, and why not the others. */
export const changeSeveral = async (path: string, ids: readonly number[]) =>
  readBatch(await orAgain(() => authedClient.patch(path, ids)), ids);
