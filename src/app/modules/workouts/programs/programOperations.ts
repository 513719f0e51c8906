import { authedClient, readChanged } from '@/platform/http';
import { wait } from '@/platform/wait';
import type { CurrentUser } from '@/shared/types';
import { actingUserId } from '@/store/actingUser';
import { orAgain } from '@/store/orArrived';
import type { RootState } from '@/store/rootReducer';
import { type StoreAccess, serverOperation } from '@/store/serverOperation';

import { setWorkoutAlert } from '../actions';
import { isChosen } from '../day/chosenDay';
import { loadDay } from '../day/dayOperations';
import { DayBasedProgram, type DayBasedProgramDay } from '../types';
import { programsActions, setSelectedProgram, setSelectedProgramDay, setSkippingWorkout } from './programActions';
import { fetchActiveProgram, fetchPrograms, fetchProgramWeeks } from './programLists';
import { programPath } from './programPaths';
import { stepThroughProgram } from './stepThroughProgram';

const CHANGE_FAILED = 'Unexpected error completing program item';

/** Whether this program of this athlete is still chosen. */
const isSelected = (state: RootState, userId: number, programId: number) =>
  actingUserId(state) === userId && state.programs.data.selectedProgram?.dayBasedProgramId === programId;

/** Changes a program, and returns it. */
async function changeProgram(path: string, status: string, programId: number, { getState }: StoreAccess) {
  const held = { ...getState().programs.data.selectedProgram, dayBasedProgramId: programId };
  const answer = await orAgain(() => authedClient.post(path));
  return readChanged(DayBasedProgram, held, { status, statusColorCode: null }, answer);
}

/** Completes or skips a workout. After a skip the next day opens, once the notice has been read. */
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
    // By path: other days and athletes needn't wait for it.
    place: path,
    ifRunning: 'skip',
    request: async () => {
      await orAgain(() => authedClient.put(path, { status }));
      return { data: { status, trueDayNum: dayNum } };
    },
    fallback: CHANGE_FAILED,
    noAnswer: CHANGE_FAILED,
    next: async ({ data }, { dispatch, getState }) => {
      const isSkipped = data.status === 'Skipped';
      const isStillThere = () =>
        isSelected(getState(), userId, programId) && getState().programs.data.selectedProgramDay?.trueDayNum === dayNum;
      if (isSkipped) {
        dispatch(setSkippingWorkout(isStillThere()));
        dispatch(setWorkoutAlert({ text: 'Workout Skipped!', workoutId: data.trueDayNum }));
        await wait(2100);
      }
      dispatch(setSkippingWorkout(false));
      void dispatch(fetchPrograms());

      if (!isStillThere()) return;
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
    request: async (store) => {
      const path = programPath(currentUser, userId, programId);
      return { data: await changeProgram(path, 'Not Started', programId, store), userId };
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
    request: async (store) => {
      const path = `${programPath(currentUser, userId, programId)}/complete`;
      return { data: await changeProgram(path, 'Completed', programId, store) };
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
