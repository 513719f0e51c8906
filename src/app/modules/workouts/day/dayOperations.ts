import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { wait } from '@/platform/wait';
import { showAlert } from '@/shared/feedback/alerts';
import type { CurrentUser, Day } from '@/shared/types';
import { actingUserId, forActingUser } from '@/store/actingUser';
import type { RunningOperations } from '@/store/runningOperations';
import { failureText } from '@/store/serverFailure';
import { type Operation, serverOperation } from '@/store/serverOperation';

import { refreshWorkoutsRejected, refreshWorkoutsStart, workoutsActions } from '../actions';
import { setSelectedProgramDay } from '../programs/programActions';
import { asksForHidden, chosenDay, isChosen, shownDay } from './chosenDay';
import { dayPath, getDay } from './getDay';
import { isSameDay, type UserDate, type UserDay, type UserProgramDay } from './userDay';

const FETCH_FAILED = 'Unexpected error fetching workouts. If the issue persists, please contact Pelidor support.';
const FETCH_FAILED_OFFLINE = 'Lost internet connection, fetching workouts failed. Please reconnect and try again.';
const NO_REASON = 'Fetch Workout List - No Response Headers';

/** Only one day shows: a newer load replaces the one before. */
const SHOWN_DAY = 'workouts.currentWorkout';
/** A day that was loaded less than this long ago (ms) is not loaded again. */
const JUST_NOW = 5000;

type Options = {
  /** Leaves the day on screen. */
  isRefresh?: boolean;
  /** A refresh that the user has not asked for: its failure is not shown. */
  isQuiet?: boolean;
  showsHidden?: boolean;
};

const recordsOf = <Actions extends object>(actions: Actions, { isRefresh, isQuiet }: Options): Actions => ({
  ...actions,
  ...((isRefresh || isQuiet) && { start: refreshWorkoutsStart }),
  ...(isQuiet && { rejected: refreshWorkoutsRejected }),
});

function getWorkoutItemsForUserByDate(currentUser: CurrentUser, day: UserDate, options: Options) {
  const { accountCode } = currentUser;
  const { userId, date } = day;
  let wasConnected = true;
  return serverOperation({
    actions: recordsOf(workoutsActions.fetchWorkouts, options),
    place: SHOWN_DAY,
    isWanted: (state) => isChosen(state, day),
    request: async ({ getState }) => {
      wasConnected = getState().network.isConnected;
      const params = { organizeBySession: true, showHiddenItems: options.showsHidden ?? false };
      return { data: await getDay(getState, dayPath(currentUser, day), params), date, userId };
    },
    rejection: ({ message: error, response }) => {
      const reason = response?.headers.message;
      const where = `userId = ${userId}, code = ${accountCode}, date = ${date}`;
      const breadcrumb = reason ? `Error fetching workout for date - ${where}` : NO_REASON;
      addBreadcrumb('workouts', breadcrumb, { accountCode, userId, workoutDate: date, error });
      reportError(new Error(reason ? error : NO_REASON));
      return reason || (wasConnected ? FETCH_FAILED : FETCH_FAILED_OFFLINE);
    },
  });
}

const NO_PROGRAM_DAY = 'Unexpected error fetching program day';
const GONE = 'Content is no longer available';

const fetchProgramDay = (currentUser: CurrentUser, day: UserProgramDay, options: Options) =>
  serverOperation({
    actions: recordsOf(workoutsActions.fetchProgramDay, options),
    place: SHOWN_DAY,
    isWanted: (state) => isChosen(state, day),
    request: async ({ getState }) => {
      const data = await getDay(getState, dayPath(currentUser, day), { organizeBySession: true });
      return { data, ...day };
    },
    rejection: (failure) =>
      failure.response?.status === 404 ? GONE : failureText(failure, NO_PROGRAM_DAY, NO_PROGRAM_DAY),
  });

type LastLoad = { day: UserDay; accountCode: number; showsHidden: boolean; at: number };

/** The last load of each store. */
const lastLoads = new WeakMap<RunningOperations, LastLoad>();

/**
 * Loads the day that shows: a date, or a day of a program. Days are no `Loaded` field, which holds one answer: several are
 * held, to go back to or to have without a network, and an open item keeps its own, whatever shows meanwhile.
 */
export const loadDay =
  (day: UserDay, options: Options = {}): Operation =>
  async (dispatch, getState, { operations }) => {
    const user = getState().auth.data.currentUser as CurrentUser;
    const { showsHidden = false } = options;
    lastLoads.set(operations, { day, accountCode: user.accountCode, showsHidden, at: Date.now() });
    const load: Operation =
      day.dayBasedProgramId === undefined
        ? getWorkoutItemsForUserByDate(user, day, options)
        : fetchProgramDay(user, day, options);
    const outcome = await dispatch(load);
    const isGone = outcome.status === 'failed' && outcome.failure.response?.status === 404;
    // Another try can't help. Today's workout comes in its place, and takes the failure away before it has shown.
    if (isGone && day.dayBasedProgramId && isChosen(getState(), day) && !shownDay(getState())) {
      void showAlert('Error', GONE);
      dispatch(setSelectedProgramDay(undefined));
    }
    return outcome;
  };

/** Loads the chosen day, unless that is under way or has just been done. */
export const loadChosenDay =
  (options: Options = {}): Operation =>
  async (dispatch, getState, { operations }) => {
    const state = getState();
    const day = chosenDay(state);
    if (!day) return { status: 'skipped' };
    if (!state.network.isConnected) return { status: 'skipped' };

    const showsHidden = asksForHidden(state);
    const last = lastLoads.get(operations);
    const isSame =
      isSameDay(day, last?.day) &&
      last?.showsHidden === showsHidden &&
      last.accountCode === state.auth.data.currentUser.accountCode;
    const isFresh = shownDay(state) && Date.now() - (last?.at ?? 0) < JUST_NOW;
    if (isSame && (isFresh || operations.isRunning(SHOWN_DAY))) return { status: 'skipped' };
    return dispatch(loadDay(day, { ...options, showsHidden }));
  };

/** Loads the shown day again, which stays on screen meanwhile. */
export const refreshChosenDay = (): Operation => async (dispatch, getState) => {
  const day = chosenDay(getState());
  if (!day) return { status: 'skipped' };
  return dispatch(loadDay(day, { isRefresh: true, showsHidden: asksForHidden(getState()) }));
};

/** Loads one of the dashboard's days. */
export const getWorkoutItemsForArray = forActingUser((currentUser, userId, date: Day) =>
  serverOperation({
    actions: workoutsActions.fetchMultipleWorkouts,
    place: `workouts.carouselWorkouts.${date}`,
    isWanted: (state) => actingUserId(state) === userId,
    request: async ({ getState }) => {
      const params = { showHiddenItems: asksForHidden(getState()) };
      const data = await getDay(getState, dayPath(currentUser, { userId, date }), params);
      await wait(600);
      return { data, date, userId };
    },
    rejection: ({ message: error, response }) => {
      const where = `userId = ${userId}, code = ${currentUser.accountCode}, date = ${date}`;
      addBreadcrumb('workouts', `Error fetching multiple workouts - ${where}`, { error });
      reportError(new Error(error));
      return response?.headers.message || 'Unexpected error fetching workouts';
    },
  }),
);
