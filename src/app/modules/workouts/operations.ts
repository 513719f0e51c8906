import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient } from '@/platform/http';
import { today } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { userPath } from '@/shared/userPath';
import { queueable } from '@/store/queueable';
import { type AppThunk, serverOperation } from '@/store/serverOperation';

import type { CurrentUser } from '../auth/types';
import { setActiveWorkoutDate, workoutsActions } from './actions';
import type { SubmitWorkoutItemResponse, WorkoutItemResult } from './types';

const SUBMIT_FAILED = 'Unexpected error saving workout. If the issue persists, please contact Pelidor support.';
const SUBMIT_FAILED_OFFLINE = 'Failed to submit workout. Please connect to the internet and try again.';

export type SubmitWorkoutItemArgs = {
  currentUser: CurrentUser;
  userId: number;
  accountCode: number;
  workoutDate: Day;
  /** Of a calendar item. */
  assignedWorkoutId?: number;
  data: WorkoutItemResult;
  isViewingProgramLibrary?: boolean;
  /** These three name an item of a program's day. */
  dayBasedProgramId?: number;
  dayNum?: number;
  saveDataId?: number;
};

function itemPath(args: SubmitWorkoutItemArgs) {
  const prefix = userPath(args.currentUser, args.userId, args.accountCode);
  return args.isViewingProgramLibrary
    ? `${prefix}/day-based-workouts/${args.dayBasedProgramId}/days/${args.dayNum}/items/${args.saveDataId}`
    : `${prefix}/workouts/${args.workoutDate}/items/${args.assignedWorkoutId}`;
}

/** Saves what was entered for one item. Waits for the network. */
export const submitWorkoutItem = queueable('submitWorkoutItem', (args: SubmitWorkoutItemArgs) =>
  serverOperation<SubmitWorkoutItemResponse, string>({
    actions: workoutsActions.submitWorkout,
    request: async () => (await authedClient.post<SubmitWorkoutItemResponse>(itemPath(args), args.data)).data,
    fallback: (failure, { getState }) => {
      const { currentUser: _, data: __, ...place } = args;
      const reason = failure.response?.headers.message;
      addBreadcrumb('workouts', reason ? 'Error submitting workout' : 'Post Workouts - No Response Headers', {
        ...place,
        error: failure.message,
      });
      reportError(new Error(reason ? failure.message : 'POST /workouts - no response headers'));
      return reason ?? (getState().network.isConnected ? SUBMIT_FAILED : SUBMIT_FAILED_OFFLINE);
    },
  }),
);

export const setCurrentWorkoutToToday = (): AppThunk => (dispatch) => {
  dispatch(setActiveWorkoutDate(today()));
};
