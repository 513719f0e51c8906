import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { authedClient, recordOf } from '@/platform/http';
import { wait } from '@/platform/wait';
import type { CurrentUser, Day } from '@/shared/types';
import { actingUserId, forActingUser } from '@/store/actingUser';
import type { RunningOperations } from '@/store/runningOperations';
import { type AppThunk, type Outcome, serverOperation } from '@/store/serverOperation';
import { userPath } from '@/store/userPath';
import { refreshWorkoutsStart, workoutsActions } from '../actions';
import { setActiveWorkoutDate } from '../calendar/calendarActions';
import { programPath } from '../programs/programPaths';
import type { WorkoutDay } from '../types';
import { asksForHidden, chosenDay, isChosen, shownDay } from './chosenDay';
import { isSameDay, type UserDay } from './userDay';

const FETCH_FAILED = 'Unexpected error fetching workouts. If the issue persists, please contact Pelidor support.';
const FETCH_FAILED_OFFLINE = 'Lost internet connection, fetching workouts failed. Please reconnect and try again.';
const NO_REASON = 'Fetch Workout List - No Response Headers';

/** What is no day says nothing about it: the copy held stays. */
const getDay = async (path: string, params: object) =>
  recordOf(await authedClient.get<WorkoutDay>(path, { params }), 'workoutItems');

/** Only one day shows: a newer load replaces the one before. */
const SHOWN_DAY = 'workouts.currentWorkout';
/** For so long a day that has been loaded needn't be loaded again. */
const JUST_NOW = 5000;

/** A refresh leaves the day on screen. */
const startOf = <Actions extends { start: unknown }>(actions: Actions, isRefresh: boolean): Actions =>
  isRefresh ? { ...actions, start: refreshWorkoutsStart } : actions;

function getWorkoutItemsForUserByDate(
  currentUser: CurrentUser,
  userId: number,
  date: Day,
  isRefresh: boolean,
  showHiddenItems: boolean,
) {
  const { accountCode } = currentUser;
  let wasConnected = true;
  return serverOperation({
    actions: startOf(workoutsActions.fetchWorkouts, isRefresh),
    place: SHOWN_DAY,
    isWanted: (state) => isChosen(state, { userId, date }),
    request: async ({ getState }) => {
      wasConnected = getState().network.isConnected;
      const path = `${userPath(currentUser, userId)}/workouts/${date}`;
      const params = { organizeBySession: true, showHiddenItems };
      return { data: await getDay(path, params), date, userId };
    },
    fallback: ({ message: error, response }) => {
      const reason = response?.headers.message;
      const where = `userId = ${userId}, code = ${accountCode}, date = ${date}`;
      const breadcrumb = reason ? `Error fetching workout for date - ${where}` : NO_REASON;
      addBreadcrumb('workouts', breadcrumb, { accountCode, userId, workoutDate: date, error });
      reportError(new Error(reason ? error : NO_REASON));
      return reason || (wasConnected ? FETCH_FAILED : FETCH_FAILED_OFFLINE);
    },
  });
}

function fetchProgramDay(
  currentUser: CurrentUser,
  userId: number,
  dayBasedProgramId: number,
  dayNum: number,
  isRefresh: boolean,
) {
  const day = { userId, dayBasedProgramId, dayNum };
  return serverOperation({
    actions: startOf(workoutsActions.fetchProgramDay, isRefresh),
    place: SHOWN_DAY,
    isWanted: (state) => isChosen(state, day),
    request: async () => {
      const path = `${programPath(currentUser, userId, dayBasedProgramId)}/days/${dayNum}`;
      return { data: await getDay(path, { organizeBySession: true }), ...day };
    },
    fallback: 'Unexpected error fetching program day',
  });
}

type Load = AppThunk<Promise<Outcome<unknown>>>;
type LastLoad = { day: UserDay; accountCode: number; showsHidden: boolean; at: number };

/** What each store has asked for last. */
const lastLoads = new WeakMap<RunningOperations, LastLoad>();

/** The way to every day that shows: a date, or a day of a program. When none comes, what is held of it stays. */
export const loadDay =
  (day: UserDay, { isRefresh = false, showsHidden = false } = {}): Load =>
  async (dispatch, getState, { operations }) => {
    const user = getState().auth.data.currentUser as CurrentUser;
    lastLoads.set(operations, { day, accountCode: user.accountCode, showsHidden, at: Date.now() });
    const load: Load =
      day.dayBasedProgramId === undefined
        ? getWorkoutItemsForUserByDate(user, day.userId, day.date, isRefresh, showsHidden)
        : fetchProgramDay(user, day.userId, day.dayBasedProgramId, day.dayNum, isRefresh);
    const outcome = await dispatch(load);
    if (outcome.status === 'failed' && day.date && isChosen(getState(), day)) dispatch(setActiveWorkoutDate(day.date));
    return outcome;
  };

/** Loads the day that the user has chosen, unless that is under way or has just been done. */
export const loadChosenDay =
  (): Load =>
  async (dispatch, getState, { operations }) => {
    const state = getState();
    const day = chosenDay(state);
    if (!day) return { status: 'skipped' };
    const isShown = shownDay(state) !== undefined;
    // A copy held shows at once. What shows after a program need not be the chosen date.
    if (!isShown && day.date) dispatch(setActiveWorkoutDate(day.date));
    if (!state.network.isConnected) return { status: 'skipped' };

    const showsHidden = asksForHidden(state);
    const last = lastLoads.get(operations);
    const isSame =
      isSameDay(day, last?.day) &&
      last?.showsHidden === showsHidden &&
      last.accountCode === state.auth.data.currentUser.accountCode;
    const isFresh = isShown && Date.now() - (last?.at ?? 0) < JUST_NOW;
    if (isSame && (isFresh || operations.isRunning(SHOWN_DAY))) return { status: 'skipped' };
    return dispatch(loadDay(day, { showsHidden }));
  };

/** Asks again for the day that shows. It stays on screen meanwhile. */
export const refreshChosenDay = (): Load => async (dispatch, getState) => {
  const day = chosenDay(getState());
  if (!day) return { status: 'skipped' };
  return dispatch(loadDay(day, { isRefresh: true, showsHidden: asksForHidden(getState()) }));
};

/** One of the dashboard's days. */
export const getWorkoutItemsForArray = forActingUser((currentUser, userId, date: Day) =>
  serverOperation({
    actions: workoutsActions.fetchMultipleWorkouts,
    place: `workouts.carouselWorkouts.${date}`,
    isWanted: (state) => actingUserId(state) === userId,
    request: async ({ getState }) => {
      const params = { showHiddenItems: asksForHidden(getState()) };
      const path = `${userPath(currentUser, userId)}/workouts/${date}`;
      const data = await getDay(path, params);
      await wait(600);
      return { data, date, userId };
    },
    fallback: ({ message: error, response }) => {
      const where = `userId = ${userId}, code = ${currentUser.accountCode}, date = ${date}`;
      addBreadcrumb('workouts', `Error fetching multiple workouts - ${where}`, { error });
      reportError(new Error(error));
      return response?.headers.message || 'Unexpected error fetching workouts';
    },
  }),
);
