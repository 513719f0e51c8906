import { dayOfAddress, fetchDaySummary } from '@/modules/workouts';
import { wait } from '@/platform/wait';
import type { AppThunk } from '@/store/serverOperation';

import type { Entry } from './entry';

/** The summary of the item's day, with what is on its way there. */
export const reloadSummary =
  ({ address }: Entry): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    while (getState().network.isConnected && getState().network.actionQueue.length) await wait(250);
    if (getState().auth.data.currentUser.id !== address.currentUser.id) return;
    void dispatch(fetchDaySummary(address.currentUser, dayOfAddress(address)));
  };
