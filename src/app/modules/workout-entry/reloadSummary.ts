import { fetchDaySummary } from '@/modules/workouts';
import { wait } from '@/platform/wait';
import { isSending } from '@/store/network';
import type { AppThunk } from '@/store/serverOperation';

/** Loads the day's summary once all results have been sent, and the item's page has slid out. */
export const reloadSummary = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  do await wait(250);
  while (getState().network.isConnected && isSending(getState()));
  void dispatch(fetchDaySummary());
};
