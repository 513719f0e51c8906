import { dayOfAddress, fetchDaySummary } from '@/modules/workouts';
import { wait } from '@/platform/wait';
import type { CurrentUser } from '@/shared/types';
import { waitingOperationsOf } from '@/store/network';
import type { AppThunk } from '@/store/serverOperation';

import type { Entry } from './entry';

/** The summary of the item's day, with what is on its way there. */
export const reloadSummary =
  ({ address }: Entry): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    while (getState().network.isConnected && waitingOperationsOf(getState()).length) await wait(250);
    const currentUser = getState().auth.data.currentUser as CurrentUser;
    if (currentUser.id === address.currentUser.id) void dispatch(fetchDaySummary(currentUser, dayOfAddress(address)));
  };
