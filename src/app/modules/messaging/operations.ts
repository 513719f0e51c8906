import { authedClient, readAnswer } from '@/platform/http';
import { readBatch } from '@/shared/readBatch';
import { orNone } from '@/store/loadFrom';
import type { OperationActions } from '@/store/operationActions';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { Refusal } from '@/store/serverFailure';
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
      of: unreadQuestion(getState()),
      ifRunning: 'wait',
      request: async () => readAnswer(UnreadMessages, await authedClient.get('me/messages/unread')),
    }),
  );

/** Tells which of them the service has changed, and why not the others. */
export const changeSeveral = async (path: string, ids: readonly number[]) =>
  readBatch(await orAgain(() => authedClient.patch(path, ids)), ids);

/** Also deletes what somebody else has deleted before: the service refuses that, but it is gone all the same. */
export const deleteSeveral = (
  actions: OperationActions<readonly number[]>,
  path: string,
  ids: readonly number[],
  pathOf: (id: number) => string,
) =>
  serverOperation({
    actions,
    request: async ({ dispatch }) => {
      const { successful, errors } = await changeSeveral(path, ids);
      const isLeft = (id: number) =>
        orNone(() => authedClient.get(pathOf(id)).then(() => true), false).catch(() => true);
      const isRefused = await Promise.all(ids.map((id) => !successful.includes(id) && isLeft(id)));
      if (!isRefused.includes(true)) return ids;
      dispatch(actions.fulfilled(ids.filter((_, place) => !isRefused[place])));
      throw new Refusal(errors[0]?.message ?? '');
    },
  });
