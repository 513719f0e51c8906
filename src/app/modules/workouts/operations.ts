import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, recordOf } from '@/platform/http';
import { today } from '@/shared/dates';
import type { Day } from '@/shared/types';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';
import { type Member, userPath } from '@/store/userPath';

import { formRefused, formSaved, setWorkoutAlert, workoutsActions } from './actions';
import { setActiveWorkoutDate } from './calendar/calendarActions';
import { isChosen } from './day/chosenDay';
import { loadDay } from './day/dayOperations';
import type { UserDay } from './day/userDay';
import type { SentForm } from './items/formCases';
import type {
  OptOutReasonNumber,
  OptOutRequest,
  SubmitWorkoutItemResponse,
  WorkoutItem,
  WorkoutItemResult,
} from './types';

const SUBMIT_FAILED = 'Unexpected error saving workout. If the issue persists, please contact Pelidor support.';
const SUBMIT_FAILED_OFFLINE = 'Failed to submit workout. Please connect to the internet and try again.';

/** Names an item, and whose it is. */
export type ItemAddress = {
  currentUser: Member;
  userId: number;
  accountCode: number;
  workoutDate: Day;
  /** Of a calendar item. */
  assignedWorkoutId?: number;
  isViewingProgramLibrary?: boolean;
  /** These three name an item of a program's day. */
  dayBasedProgramId?: number;
  dayNum?: number;
  saveDataId?: number;
};
export type SubmitWorkoutItemArgs = ItemAddress & { data: WorkoutItemResult; form?: SentForm };

function itemPath(item: ItemAddress) {
  const prefix = userPath(item.currentUser, item.userId, item.accountCode);
  return item.isViewingProgramLibrary
    ? `${prefix}/day-based-workouts/${item.dayBasedProgramId}/days/${item.dayNum}/items/${item.saveDataId}`
    : `${prefix}/workouts/${item.workoutDate}/items/${item.assignedWorkoutId}`;
}

/** The day that an item is part of. */
export const dayOfAddress = ({
  userId,
  workoutDate,
  isViewingProgramLibrary,
  dayBasedProgramId,
  dayNum,
}: ItemAddress): UserDay =>
  isViewingProgramLibrary
    ? { userId, dayBasedProgramId: dayBasedProgramId as number, dayNum: dayNum as number }
    : { userId, date: workoutDate };

const postResult = (args: SubmitWorkoutItemArgs) =>
  serverOperation({
    actions: workoutsActions.submitWorkout,
    // It belongs to the organisation in which it was entered, whichever shows by now.
    acrossAccounts: true,
    isWanted: ({ auth }) => auth.data.currentUser.accountCode === args.accountCode,
    request: async () =>
      recordOf(await authedClient.post<SubmitWorkoutItemResponse>(itemPath(args), args.data), 'workoutItem'),
    fallback: (failure, { getState }) => {
      const { currentUser: _, data: __, form: ___, ...place } = args;
      const reason = failure.response?.headers.message;
      addBreadcrumb('workouts', reason ? 'Error submitting workout' : 'Post Workouts - No Response Headers', {
        ...place,
        error: failure.message,
      });
      reportError(new Error(reason ? failure.message : 'POST /workouts - no response headers'));
      return reason || (getState().network.isConnected ? SUBMIT_FAILED : SUBMIT_FAILED_OFFLINE);
    },
    next: ({ workoutItem, additionalData }, { dispatch, getState }) => {
      const day = dayOfAddress(args);
      // A completed item may change the rest of its day.
      if (!workoutItem.fullyCompleted || !isChosen(getState(), day)) return;
      void dispatch(loadDay(day, { isRefresh: true }));
      if (workoutItem.completionRequired && additionalData?.refreshWorkoutAfterCompleted) {
        dispatch(setWorkoutAlert({ completionId: workoutItem.completionId, text: 'Workouts Unlocked!' }));
      }
    },
  });

/** Saves what was entered for one item. Only the queue runs it: `enqueue('submitWorkoutItem', …)`. */
export const submitWorkoutItem =
  (args: SubmitWorkoutItemArgs): AppThunk<Promise<Outcome<SubmitWorkoutItemResponse>>> =>
  async (dispatch, getState, extra) => {
    const outcome = await postResult(args)(dispatch, getState, extra);
    if (!args.form || outcome.status === 'waiting') return outcome;
    dispatch((outcome.status === 'failed' ? formRefused : formSaved)(args.form));
    return outcome;
  };

/** The athlete won't do an item, for a reason, and perhaps does another exercise instead. */
export const submitOptOut = (item: ItemAddress, optOut: OptOutReasonNumber, note = '', substituteId?: number) =>
  serverOperation({
    actions: workoutsActions.submitOptOut,
    place: itemPath(item),
    once: true,
    request: async () => {
      const body: OptOutRequest = {
        optOut,
        ...(note && { optOutReason: note }),
        ...(substituteId && { substitutedExerciseId: substituteId }),
      };
      return recordOf(await authedClient.post<WorkoutItem>(`${itemPath(item)}/opt-out`, body), 'id');
    },
    fallback: 'Your opt-out could not be confirmed. Please try again.',
  });

export const setCurrentWorkoutToToday = (): AppThunk => (dispatch) => {
  dispatch(setActiveWorkoutDate(today()));
};
