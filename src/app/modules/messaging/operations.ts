import { authedClient, readAnswer } from '@/platform/http';
import { readBatch } from '@/shared/readBatch';
import type { OperationActions } from '@/store/operationActions';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { messagingActions } from './actions';
import { UnreadMessages } from './types';

/** The counts come for the organisation that the user is in. */
export const unreadQuestion = ({ auth }: RootState) => `/me/accounts/${auth.data.currentUser.accountCode}/unread`;

/** How much is unread. */
export const fetchUnreadMessageCount = (): Operation<UnreadMessages> => (dispatch, getState) =>
  dispatch(
    serverOperation({
      actions: messagingActions.fetchUnreadMessageCount,
      of: unreadQuestion(getState()),
      request: async () => readAnswer(UnreadMessages, await authedClient.get('me/messages/unread')),
    }),
  );

/** Returns the ids that the service has changed. */
export const changeSeveral = async (path: string, ids: readonly number[]) =>
  readBatch(await orAgain(() => authedClient.patch(path, ids)), ids).successful;

/**
 * Rows whose deletion the service doesn't confirm may be gone already: they leave the list, which is then loaded again.
 */
export function deleteSeveral(
  actions: OperationActions<readonly number[]>,
  path: string,
  ids: readonly number[],
  reload: AppThunk<unknown>,
) {
  let isAll = true;
  return serverOperation({
    actions,
    request: async () => {
      const deleted = await changeSeveral(path, ids);
      isAll = ids.every((id) => deleted.includes(id));
      return ids;
    },
    next: (_, { dispatch }) => {
      if (!isAll) dispatch(reload);
    },
  });
}
