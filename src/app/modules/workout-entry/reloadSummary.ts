import { fetchDaySummary } from '@/modules/workouts';
import { wait } from '@/platform/wait';
import { nextOperationOf } from '@/store/network';
import type { AppThunk } from '@/store/serverOperation';

/** The summary of the day, with what is on its way there. Not while the item's page moves out. */
export const reloadSummary = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  do await wait(250);
  while (getState().network.isConnected && nextOperationOf(getState()));
  void dispatch(fetchDaySummary());
};
