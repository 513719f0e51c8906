import { showAlert } from '@/shared/feedback/alerts';
import { telling } from '@/shared/feedback/telling';
import type { CurrentUser } from '@/shared/types';
import { forActingUser } from '@/store/actingUser';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { setIsViewingProgramLibrary } from '../actions';
import { loadChosenDay } from '../day/dayOperations';
import type { DayBasedProgram, DayBasedProgramDay, DayBasedProgramWeek } from '../types';
import { setSelectedProgram, setSelectedProgramDay, setSelectedProgramWeek } from './programActions';
import {
  fetchAllProgramDays,
  fetchPrograms,
  fetchProgramWeek,
  fetchProgramWeeks,
  isProgramListLoading,
  programList,
} from './programLists';
import { completeOrSkipWorkout, completeProgramAndRefreshData, resetProgramAndRefreshData } from './programOperations';
import { stepThroughProgram } from './stepThroughProgram';

type OfProgram<Args extends unknown[], Result> = (
  user: CurrentUser,
  userId: number,
  programId: number,
  ...args: Args
) => Operation<Result>;

/** Changes the chosen program of the user whose workouts are shown. A refusal shows on any screen. */
const ofChosen =
  <Args extends unknown[], Result>(change: OfProgram<Args, Result>) =>
  (...args: Args) =>
    telling<Result>(async (dispatch, getState) => {
      const programId = getState().programs.data.selectedProgram?.dayBasedProgramId;
      return programId ? dispatch(forActingUser(change)(programId, ...args)) : { status: 'skipped' };
    });

/** Loads the programs, unless that is under way: whatever opens the program library does it, too. */
export const loadPrograms = (): AppThunk => (dispatch, getState) => {
  if (!isProgramListLoading('programs')(getState())) void dispatch(fetchPrograms());
};

/** Leaves the library for the day view. A program without a chosen day has nothing to show there. */
export const leaveProgramLibrary = (): AppThunk => (dispatch, getState) => {
  const { programs, workouts } = getState();
  if (workouts.data.isViewingProgramLibrary && !programs.data.selectedProgramDay) {
    dispatch(setIsViewingProgramLibrary(false));
  }
};

export const openProgram =
  (program: DayBasedProgram): AppThunk =>
  (dispatch) => {
    dispatch(setSelectedProgram(program));
    void dispatch(fetchProgramWeeks());
  };

export const openProgramWeek =
  (week: DayBasedProgramWeek): AppThunk =>
  (dispatch) => {
    dispatch(setSelectedProgramWeek(week));
    void dispatch(fetchProgramWeek());
  };

const chooseDay =
  (day: DayBasedProgramDay): AppThunk =>
  (dispatch) => {
    dispatch(setSelectedProgramDay(day));
    void dispatch(loadChosenDay());
  };

/** Opens a program's day in the day view. */
export const openProgramDay =
  (day: DayBasedProgramDay): AppThunk =>
  (dispatch) => {
    dispatch(setIsViewingProgramLibrary(true));
    dispatch(chooseDay(day));
  };

/** Opens the next session. Returns false if there is nothing to show. */
export const openNextSession = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const nextSession = () => programList('programActive')(getState());
  const session = nextSession();
  if (!session) return false;
  dispatch(setIsViewingProgramLibrary(true));
  const weeks = programList('programWeeks')(getState());
  const week = weeks?.find(({ trueWeekNum }) => trueWeekNum === session.trueWeekNum);
  if (week) dispatch(setSelectedProgramWeek(week));
  const status = week ? (await dispatch(fetchProgramWeek())).status : 'failed';
  if (nextSession() !== session || status === 'dropped') return false;
  if (status === 'failed') {
    void showAlert('Error', 'Unexpected error fetching active program');
    return false;
  }
  dispatch(openProgramDay(session));
  return true;
};

/** Moves on from the day that is held, whether it shows or not. */
export const stepProgramDay =
  (by: 1 | -1): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const days = () => programList('allProgramDays')(getState());
    if (!days()) await dispatch(telling(fetchAllProgramDays()));
    const day = stepThroughProgram(days() ?? [], getState().workouts.data.currentWorkout?.trueDayNum, by);
    if (day) dispatch(chooseDay(day));
  };

export const resetProgram = ofChosen(resetProgramAndRefreshData);
export const completeProgram = ofChosen(completeProgramAndRefreshData);

const markDay = ofChosen(completeOrSkipWorkout);
export const markProgramDay =
  (status: 'Completed' | 'Skipped'): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { selectedProgramDay } = getState().programs.data;
    const days = programList('allProgramDays')(getState()) ?? [];
    if (selectedProgramDay) await dispatch(markDay(selectedProgramDay.trueDayNum, status, days));
  };
