import { fetchSessionByDate } from '@/modules/profile';
import { fetchDayBasedWorkoutSessionSummary } from '@/modules/workouts';
import { wait } from '@/shared/wait';
import type { AppThunk } from '@/store/serverOperation';

import type { Entry } from './entry';

/** The summary of the item's day, with what is on its way there. */
export const reloadSummary =
  ({ address }: Entry): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { currentUser, userId, accountCode, workoutDate, dayBasedProgramId, dayNum } = address;
    while (getState().network.isConnected && getState().network.actionQueue.length) await wait(250);
    if (getState().auth.data.currentUser.id !== currentUser.id) return;
    if (dayBasedProgramId === undefined) {
      void dispatch(fetchSessionByDate(currentUser, userId, accountCode, workoutDate));
    } else if (dayNum !== undefined) {
      void dispatch(fetchDayBasedWorkoutSessionSummary(currentUser, userId, accountCode, dayBasedProgramId, dayNum));
    }
  };
