import { authedClient } from '@/platform/http';
import { wait } from '@/platform/wait';
import type { CurrentUser } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import type { OperationActions } from '@/store/operationActions';
import type { RootState } from '@/store/rootReducer';
import { serverOperation } from '@/store/serverOperation';

import { setWorkoutAlert } from '../actions';
import { isChosen } from '../day/chosenDay';
import { loadDay } from '../day/dayOperations';
import type { DayBasedProgram, DayBasedProgramDay, ProgramDayStatus, SessionSummary } from '../types';
import { programsActions, setSelectedProgram, setSelectedProgramDay, setSkippingWorkout } from './programActions';
import { programPath, programsPath } from './programPaths';
import { stepThroughProgram } from './stepThroughProgram';

const WEEK_FAILED = 'Unexpected error fetching program week';
const CHANGE_FAILED = 'Unexpected error completing program item';

/** Loads a list from below the path of what it belongs to. A newer request for the list replaces the one before. */
const loadList = <Data>(
  actions: OperationActions<{ data: Data; of: string }, string>,
  of: string,
  end = '',
  fallback = 'Unexpected error fetching program',
) =>
  serverOperation({
    actions,
    place: actions.start.type,
    request: async () => ({ data: (await authedClient.get<Data>(`${of}${end}`)).data, of }),
    fallback,
  });

export const fetchPrograms = (currentUser: CurrentUser, userId: number) =>
  loadList(programsActions.fetchPrograms, programsPath(currentUser, userId));

export const fetchAllProgramDays = (currentUser: CurrentUser, userId: number, programId: number) =>
  loadList(programsActions.fetchAllProgramDays, programPath(currentUser, userId, programId), '/program-data');

export const fetchProgramWeeks = (currentUser: CurrentUser, userId: number, programId: number) =>
  loadList(
    programsActions.fetchProgramWeeks,
    programPath(currentUser, userId, programId),
    '/weeks',
    'Unexpected error fetching program weeks',
  );

export const fetchProgramWeek = (currentUser: CurrentUser, userId: number, programId: number, weekNum: number) =>
  loadList(
    programsActions.fetchProgramWeek,
    `${programPath(currentUser, userId, programId)}/weeks/${weekNum}`,
    '',
    WEEK_FAILED,
  );

/** The next session. */
export const fetchActiveProgram = (currentUser: CurrentUser, userId: number, programId: number) =>
  loadList(
    programsActions.fetchProgramActive,
    programPath(currentUser, userId, programId),
    '/next-session',
    WEEK_FAILED,
  );

export const fetchDayBasedWorkoutSessionSummary = (
  currentUser: CurrentUser,
  userId: number,
  accountCode: number,
  programId: number,
  dayNum: number,
) =>
  serverOperation({
    actions: programsActions.fetchDaySummary,
    place: 'programs.dayBasedWorkoutSessionSummary',
    request: async () => {
      const user = currentUser.admin ? `/accounts/${accountCode}/users/${userId}` : `/me/accounts/${accountCode}`;
      const path = `${user}/day-based-workouts/${programId}/days/${dayNum}/summary`;
      const { data } = await authedClient.get<SessionSummary>(path);
      return { data, of: `${programPath(currentUser, userId, programId)}/days/${dayNum}` };
    },
  });

/** Whether the user still looks at the program, and not at another one or another athlete's. */
const isSelected = (state: RootState, userId: number, programId: number) =>
  actingUserId(state) === userId && state.programs.data.selectedProgram?.dayBasedProgramId === programId;

/** After a skip the next day opens, once the notice of the skip has been read. */
export const completeOrSkipWorkout = (
  currentUser: CurrentUser,
  userId: number,
  programId: number,
  dayNum: number,
  status: 'Completed' | 'Skipped',
  programDays: DayBasedProgramDay[],
) =>
  serverOperation({
    actions: programsActions.submitProgramItem,
    once: true,
    request: async () => {
      const path = `${programPath(currentUser, userId, programId)}/days/${dayNum}/status`;
      return { data: (await authedClient.put<ProgramDayStatus>(path, { status })).data };
    },
    fallback: CHANGE_FAILED,
    next: async ({ data }, { dispatch, getState }) => {
      const isSkipped = data.status === 'Skipped';
      if (isSkipped) {
        dispatch(setSkippingWorkout(true));
        dispatch(setWorkoutAlert({ text: 'Workout Skipped!', workoutId: data.trueDayNum }));
        await wait(2100);
      }
      dispatch(setSkippingWorkout(false));
      void dispatch(fetchPrograms(currentUser, userId));

      const isStillThere =
        isSelected(getState(), userId, programId) && getState().programs.data.selectedProgramDay?.trueDayNum === dayNum;
      if (!isStillThere) return;
      const nextDay = isSkipped ? stepThroughProgram(programDays, data.trueDayNum, 1) : undefined;
      if (nextDay) dispatch(setSelectedProgramDay(nextDay));
      const day = { userId, dayBasedProgramId: programId, dayNum: nextDay?.trueDayNum ?? dayNum };
      if (isChosen(getState(), day)) void dispatch(loadDay(day));
    },
  });

export const resetProgramAndRefreshData = (currentUser: CurrentUser, userId: number, programId: number) =>
  serverOperation({
    actions: programsActions.resetProgram,
    once: true,
    request: async () => {
      const { data } = await authedClient.post<DayBasedProgram>(programPath(currentUser, userId, programId));
      return { data, userId };
    },
    fallback: CHANGE_FAILED,
    next: ({ data }, { dispatch, getState }) => {
      void dispatch(fetchPrograms(currentUser, userId));
      if (!isSelected(getState(), userId, programId)) return;
      void dispatch(fetchProgramWeeks(currentUser, userId, data.dayBasedProgramId));
      void dispatch(fetchActiveProgram(currentUser, userId, data.dayBasedProgramId));
      dispatch(setSelectedProgram(data));
    },
  });

export const completeProgramAndRefreshData = (currentUser: CurrentUser, userId: number, programId: number) =>
  serverOperation({
    actions: programsActions.completeProgram,
    once: true,
    request: async () => {
      const path = `${programPath(currentUser, userId, programId)}/complete`;
      return { data: (await authedClient.post<DayBasedProgram>(path)).data };
    },
    fallback: CHANGE_FAILED,
    next: async ({ data }, { dispatch, getState }) => {
      if (isSelected(getState(), userId, programId)) {
        dispatch(setSelectedProgram(data));
        await dispatch(fetchProgramWeeks(currentUser, userId, data.dayBasedProgramId));
      }
      void dispatch(fetchPrograms(currentUser, userId));
      if (isSelected(getState(), userId, programId)) {
        void dispatch(fetchActiveProgram(currentUser, userId, programId));
      }
    },
  });
