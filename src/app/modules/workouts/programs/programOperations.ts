import { authedClient, recordOf } from '@/platform/http';
import { wait } from '@/platform/wait';
import type { CurrentUser } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { serverOperation } from '@/store/serverOperation';

import { setWorkoutAlert } from '../actions';
import { isChosen } from '../day/chosenDay';
import { loadDay } from '../day/dayOperations';
import type { DayBasedProgram, DayBasedProgramDay, ProgramDayStatus } from '../types';
import { programsActions, setSelectedProgram, setSelectedProgramDay, setSkippingWorkout } from './programActions';
import { fetchActiveProgram, fetchPrograms, fetchProgramWeeks } from './programLists';
import { programPath } from './programPaths';
import { stepThroughProgram } from './stepThroughProgram';

const CHANGE_FAILED = 'Unexpected error completing program item';

/** Whether the user still looks at the program, and not at another one or another athlete's. */
const isSelected = (state: RootState, userId: number, programId: number) =>
  actingUserId(state) === userId && state.programs.data.selectedProgram?.dayBasedProgramId === programId;

const changeProgram = (path: string) =>
  orAgain(async () => recordOf(await authedClient.post<DayBasedProgram>(path), 'dayBasedProgramId'));

/** After a skip the next day opens, once the notice of the skip has been read. */
export const completeOrSkipWorkout = (
  currentUser: CurrentUser,
  userId: number,
  programId: number,
  dayNum: number,
  status: 'Completed' | 'Skipped',
  programDays: DayBasedProgramDay[],
) => {
  const path = `${programPath(currentUser, userId, programId)}/days/${dayNum}/status`;
  return serverOperation({
    actions: programsActions.submitProgramItem,
    // Another day, or another athlete's, need not wait for its answer.
    place: path,
    ifRunning: 'skip',
    request: async () => {
      const change = async () => recordOf(await authedClient.put<ProgramDayStatus>(path, { status }), 'status');
      return { data: await orAgain(change) };
    },
    fallback: CHANGE_FAILED,
    noAnswer: CHANGE_FAILED,
    next: async ({ data }, { dispatch, getState }) => {
      const isSkipped = data.status === 'Skipped';
      if (isSkipped) {
        dispatch(setSkippingWorkout(true));
        dispatch(setWorkoutAlert({ text: 'Workout Skipped!', workoutId: data.trueDayNum }));
        await wait(2100);
      }
      dispatch(setSkippingWorkout(false));
      void dispatch(fetchPrograms());

      const isStillThere =
        isSelected(getState(), userId, programId) && getState().programs.data.selectedProgramDay?.trueDayNum === dayNum;
      if (!isStillThere) return;
      const nextDay = isSkipped ? stepThroughProgram(programDays, data.trueDayNum, 1) : undefined;
      if (nextDay) dispatch(setSelectedProgramDay(nextDay));
      const day = { userId, dayBasedProgramId: programId, dayNum: nextDay?.trueDayNum ?? dayNum };
      if (isChosen(getState(), day)) void dispatch(loadDay(day));
    },
  });
};

export const resetProgramAndRefreshData = (currentUser: CurrentUser, userId: number, programId: number) =>
  serverOperation({
    actions: programsActions.resetProgram,
    place: programPath(currentUser, userId, programId),
    ifRunning: 'skip',
    request: async () => {
      return { data: await changeProgram(programPath(currentUser, userId, programId)), userId };
    },
    fallback: CHANGE_FAILED,
    noAnswer: CHANGE_FAILED,
    next: ({ data }, { dispatch, getState }) => {
      void dispatch(fetchPrograms());
      if (!isSelected(getState(), userId, programId)) return;
      dispatch(setSelectedProgram(data));
      void dispatch(fetchProgramWeeks());
      void dispatch(fetchActiveProgram());
    },
  });

export const completeProgramAndRefreshData = (currentUser: CurrentUser, userId: number, programId: number) =>
  serverOperation({
    actions: programsActions.completeProgram,
    place: `${programPath(currentUser, userId, programId)}/complete`,
    ifRunning: 'skip',
    request: async () => {
      return { data: await changeProgram(`${programPath(currentUser, userId, programId)}/complete`) };
    },
    fallback: CHANGE_FAILED,
    noAnswer: CHANGE_FAILED,
    next: async ({ data }, { dispatch, getState }) => {
      if (isSelected(getState(), userId, programId)) {
        dispatch(setSelectedProgram(data));
        await dispatch(fetchProgramWeeks());
      }
      void dispatch(fetchPrograms());
      void dispatch(fetchActiveProgram());
    },
  });
