import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient } from '@/platform/http';
import { readAs } from '@/platform/schema';
import type { Day } from '@/shared/types';
import type { About } from '@/store/network';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { isRefused } from '@/store/serverFailure';
import { type AppThunk, type Operation, serverOperation } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';

import { setSavedSets, setWorkoutAlert, workoutsActions } from './actions';
import { asksForHidden, isChosen } from './day/chosenDay';
import { loadDay } from './day/dayOperations';
import { dayPath, getDay } from './day/getDay';
import type { UserDay } from './day/userDay';
import { enteredAt, enteredIdOn, keyOfItem, type SentEntered, takeBack } from './items/entered';
import { enteredOf } from './items/enteredReducer';
import { isAsBefore, itemRows, keepValues, setsToSend, withRows } from './items/itemRows';
import { lostSets, saveLostSets, watchSets } from './items/saveLostSets';
import {
  type OptOutReasonNumber,
  type OptOutRequest,
  SubmitWorkoutItemResponse,
  WorkoutItem,
  type WorkoutItemResult,
} from './types';

const SUBMIT_FAILED = 'Unexpected error saving workout. If the issue persists, please contact Pelidor support.';

/** The address of an item. */
export type ItemAddress = {
  currentUser: Member;
  userId: number;
  accountCode: number;
  workoutDate: Day;
  /** For an item of the calendar. */
  assignedWorkoutId?: number;
  isViewingProgramLibrary?: boolean;
  /** These three are for an item of a program's day. */
  dayBasedProgramId?: number;
  dayNum?: number;
  saveDataId?: number;
};
export type SubmitWorkoutItemArgs = ItemAddress & {
  data: WorkoutItemResult;
  entered?: SentEntered;
  about: About;
  /** A save from elsewhere had set these values back. */
  isSavedAgain?: true;
};

/** The day that an item is part of. */
const dayOfAddress = ({
  userId,
  workoutDate,
  isViewingProgramLibrary,
  dayBasedProgramId,
  dayNum,
}: ItemAddress): UserDay =>
  isViewingProgramLibrary
    ? { userId, dayBasedProgramId: dayBasedProgramId as number, dayNum: dayNum as number }
    : { userId, date: workoutDate };

const keyOfAddress = (item: ItemAddress) => (item.isViewingProgramLibrary ? item.saveDataId : item.assignedWorkoutId);

export const enteredIdAt = (item: ItemAddress) => enteredIdOn(dayOfAddress(item), keyOfAddress(item) as number);

const itemPath = (item: ItemAddress) => `${dayPath(item.currentUser, dayOfAddress(item))}/items/${keyOfAddress(item)}`;

/** Loads an item, as the service has it now. */
async function newestItem(getState: () => RootState, address: ItemAddress): Promise<WorkoutItem | undefined> {
  const { currentUser, userId } = address;
  const day = dayOfAddress(address);
  const params = { organizeBySession: true, ...(day.date && { showHiddenItems: userId !== currentUser.id }) };
  const { workoutItems } = await getDay(getState, dayPath(currentUser, day), params);
  return workoutItems
    .flatMap((one) => [one, ...(one.sessionBreakItems ?? [])])
    .find((one) => keyOfItem(one, day) === keyOfAddress(address));
}

/** An item as it was saved. An answer without it, or with another one, says only that it has been. */
async function savedItem(getState: () => RootState, address: ItemAddress, answered: WorkoutItem | undefined) {
  const isIt = answered && keyOfItem(answered, dayOfAddress(address)) === keyOfAddress(address);
  return isIt ? answered : newestItem(getState, address).catch(() => undefined);
}

/** Loads an item again, as somebody else may have changed it. */
export const fetchItem = (address: ItemAddress) =>
  serverOperation({
    actions: workoutsActions.fetchItem,
    request: ({ getState }) => newestItem(getState, address),
  });

/** How items were when a result of theirs was first sent. */
const itemsBefore = new WeakMap<SubmitWorkoutItemArgs, WorkoutItem>();

const postResult = (args: SubmitWorkoutItemArgs) =>
  serverOperation({
    actions: workoutsActions.submitWorkout,
    // The result belongs to the organisation in which it was entered.
    acrossAccounts: true,
    isWanted: ({ auth }) => auth.data.currentUser.accountCode === args.accountCode,
    request: async ({ dispatch, getState }) => {
      const { data, entered } = args;
      const post = async (body: WorkoutItemResult) => {
        const saved = readAs(SubmitWorkoutItemResponse, (await authedClient.post(itemPath(args), body)).data);
        return { ...saved, workoutItem: await savedItem(getState, args, saved?.workoutItem) };
      };
      if (!Array.isArray(data) || !entered || entered.rows.some(({ questionId }) => questionId)) return post(data);
      // All sets are sent together, and others enter some, too: so the changes are laid over the newest version.
      const newest = await newestItem(getState, args);
      if (!newest) return post(data);
      const before = itemsBefore.get(args) ?? newest;
      itemsBefore.set(args, before);
      // The first try may have arrived, and been corrected since.
      const isDue = isAsBefore(itemRows(newest, []), withRows(itemRows(before, []), entered.before ?? []));
      const lost = lostSets(enteredAt(getState(), entered.id, args.currentUser), newest);
      const sets = setsToSend(newest, withRows(lost, keepValues(entered.rows, isDue)));
      const saved = await post(sets);
      // Once only: two people who disagree would go on for ever.
      if (lost.length) dispatch(setSavedSets({ writer: args.currentUser, id: entered.id }));
      if (!args.isSavedAgain) dispatch(watchSets({ ...args, entered }, before, sets, fetchItem(args)));
      return saved;
    },
    rejection: (failure) => {
      const { currentUser: _, data: __, entered: ___, about, ...place } = args;
      const reason = failure.response?.headers.message;
      addBreadcrumb('workouts', reason ? 'Error submitting workout' : 'Post Workouts - No Response Headers', {
        ...place,
        error: failure.message,
      });
      reportError(new Error(reason ? failure.message : 'POST /workouts - no response headers'));
      // Names the items, as the user may be elsewhere by now. Results that aren't refused go on waiting, and are named
      // with all others that do.
      return [...(isRefused(failure) ? Object.values(about) : []), reason || SUBMIT_FAILED].join(': ');
    },
    next: ({ workoutItem, additionalData }, { dispatch, getState }) => {
      const day = dayOfAddress(args);
      // Completing an item may change the rest of its day.
      if (workoutItem?.fullyCompleted === false || !isChosen(getState(), day)) return;
      void dispatch(loadDay(day, { isQuiet: true, showsHidden: asksForHidden(getState()) }));
      if (workoutItem?.completionRequired && additionalData?.refreshWorkoutAfterCompleted) {
        dispatch(setWorkoutAlert({ completionId: workoutItem.completionId, text: 'Workouts Unlocked!' }));
      }
    },
  });

/** Goes on looking for sets that were saved right before the app ended. */
export const watchSavedSets = (): AppThunk => (dispatch, getState) => {
  for (const saved of enteredOf(getState()).flatMap((one) => one.saved ?? [])) {
    void dispatch(saveLostSets(saved, fetchItem(saved.args)));
  }
};

/** Saves what was entered for one item. Only the queue runs it: `enqueue('submitWorkoutItem', …)`. */
export const submitWorkoutItem =
  (args: SubmitWorkoutItemArgs): Operation<SubmitWorkoutItemResponse> =>
  async (dispatch, getState, extra) => {
    const outcome = await postResult(args)(dispatch, getState, extra);
    if (args.entered && outcome.status === 'failed') {
      dispatch(takeBack(args.currentUser, args.entered, outcome.failure.reason ?? ''));
    }
    return outcome;
  };

/** Leaves an item out, for a reason and perhaps for another exercise. */
export const submitOptOut = (item: ItemAddress, optOut: OptOutReasonNumber, note = '', substituteId?: number) =>
  serverOperation({
    actions: workoutsActions.submitOptOut,
    place: itemPath(item),
    ifRunning: 'skip',
    request: async ({ getState }) => {
      const body: OptOutRequest = {
        optOut,
        ...(note && { optOutReason: note }),
        ...(substituteId && { substitutedExerciseId: substituteId }),
      };
      const { data } = await orAgain(() => authedClient.post(`${itemPath(item)}/opt-out`, body));
      return savedItem(getState, item, readAs(WorkoutItem, data));
    },
  });
