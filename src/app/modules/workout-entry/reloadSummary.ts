import { fetchDaySummary } from '@/modules/workouts';
import { wait } from '@/platform/wait';
import { nextOperationOf } from '@/store/network';
import type { AppThunk } from '@/store/serverOperation';

/** The summary of the day, with what is on its way there. */
export const reloadSummary = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  while (getState().network.isConnected && nextOperationOf(getState())) await wait(250);
  void dispatch(fetchDaySummary());
};
