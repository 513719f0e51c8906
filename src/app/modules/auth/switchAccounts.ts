import { settleHabits } from '@/modules/habits';
import { authedClient } from '@/platform/http';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import { onlineOnly } from '@/store/enqueue';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { authActions, setSwitchingTo } from './actions';
import { fetchMe } from './operations';

/** Changes the organisation, which shows once the user has been loaded again. */
const change =
  (id: number): Operation =>
  async (dispatch, getState) => {
    const outcome = await dispatch(
      serverOperation({
        actions: authActions.switchAccount,
        request: async (store) => {
          await store.dispatch(settleHabits());
          store.stopIfOver();
          return void (await authedClient.put(`/me/accounts/${id}/current`));
        },
        rejection: () => undefined,
      }),
    );
    // Without an answer the service may have switched all the same: loading the user tells.
    if (outcome.status === 'failed' && !outcome.failure.isUnanswered) return outcome;
    await wait(100);
    const load = await dispatch(fetchMe());
    if (getState().auth.data.currentUser.accountCode === id) return { status: 'done', result: undefined };
    return load.status === 'failed' ? load : outcome;
  };

const changeTo =
  (id: number): Operation =>
  async (dispatch, getState) => {
    const outcome = await dispatch(change(id));
    const { switchingTo } = getState().auth.ui;
    if (switchingTo === null) return { status: 'dropped' };
    if (switchingTo !== id) return dispatch(changeTo(switchingTo));
    dispatch(setSwitchingTo(null));
    if (outcome.status === 'failed') void showAlert('Switch Account', outcome.text);
    return outcome;
  };

/** Changes to another organisation. If another change is running, this one follows it: the last choice counts. */
export const switchAccounts = (id: number) =>
  onlineOnly(async (dispatch, getState) => {
    const isUnderWay = getState().auth.ui.switchingTo !== null;
    dispatch(setSwitchingTo(id));
    return isUnderWay ? { status: 'skipped' } : dispatch(changeTo(id));
  });
