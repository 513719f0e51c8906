import { authedClient, recordOf } from '@/platform/http';
import type { BatchResult } from '@/shared/types';
import type { OperationActions } from '@/store/operationActions';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';

import { messagingActions } from './actions';
import type { UnreadMessages } from './types';

/** The counts come for the organisation that the user is in. */
export const unreadQuestion = ({ auth }: RootState) => `/me/accounts/${auth.data.currentUser.accountCode}/unread`;

/** How much is unread. */
export const fetchUnreadMessageCount = (): Operation<UnreadMessages> => (dispatch, getState) =>
  dispatch(
    serverOperation({
      actions: messagingActions.fetchUnreadMessageCount,
      of: unreadQuestion(getState()),
      request: async () => recordOf(await authedClient.get<UnreadMessages>('me/messages/unread')),
    }),
  );

/** Returns the ids that the service has changed. */
export const changeSeveral = (path: string, ids: readonly number[]) =>
  orAgain(async () => recordOf(await authedClient.patch<BatchResult>(path, ids), 'successful').successful);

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
