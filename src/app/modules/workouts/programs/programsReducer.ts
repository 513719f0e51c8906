import { combineReducers, createReducer, type PayloadAction } from '@reduxjs/toolkit';

import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';
import type { DayBasedProgram, DayBasedProgramDay, DayBasedProgramWeek, SessionSummary } from '../types';
import {
  clearDayBasedSessionSummary,
  type ProgramMenuItem,
  programsActions,
  setCurrentlySelectedProgramMenuItem,
  setIsProgramLibraryBottomSheetOpen,
  setSelectedProgram,
  setSelectedProgramDay,
  setSelectedProgramWeek,
  setSkippingWorkout,
} from './programActions';

/** What is loaded for a user, and for a program, a week or a day of his. */
export type ProgramLists = {
  programs: DayBasedProgram[];
  programWeeks: DayBasedProgramWeek[];
  /** Days of the chosen week. */
  programWeek: DayBasedProgramDay[];
  /** Days of the whole program, in its order. */
  allProgramDays: DayBasedProgramDay[];
  /** The next session. */
  programActive: DayBasedProgramDay | null;
  dayBasedWorkoutSessionSummary: SessionSummary | null;
};

type ProgramsData = ProgramLists & {
  /** Paths of what the lists were loaded for. Whether that is still chosen, `programLists.ts` says. */
  loadedFor: { [List in keyof ProgramLists]?: string };
  fetchingPrograms: boolean;
  fetchingProgramWeeks: boolean;
  fetchingProgramWeek: boolean;
  fetchingProgramActive: boolean;
  selectedProgram?: DayBasedProgram;
  selectedProgramWeek?: DayBasedProgramWeek;
  selectedProgramDay?: DayBasedProgramDay;
  dayBasedWorkoutSessionSummaryError: boolean;
  isProgramLibraryBottomSheetOpen: boolean;
  currentlySelectedProgramMenuItem: ProgramMenuItem;
};

const initialData: ProgramsData = {
  programs: [],
  programWeeks: [],
  programWeek: [],
  allProgramDays: [],
  programActive: null,
  dayBasedWorkoutSessionSummary: null,
  loadedFor: {},
  fetchingPrograms: false,
  fetchingProgramWeeks: false,
  fetchingProgramWeek: false,
  fetchingProgramActive: false,
  dayBasedWorkoutSessionSummaryError: false,
  isProgramLibraryBottomSheetOpen: false,
  currentlySelectedProgramMenuItem: '',
};

const take =
  <List extends keyof ProgramLists>(list: List) =>
  (state: ProgramsData, { payload }: PayloadAction<{ data: ProgramLists[List]; of: string }>) => {
    (state as ProgramLists)[list] = payload.data;
    state.loadedFor[list] = payload.of;
  };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(programsActions.fetchPrograms.fulfilled, (state, action) => {
      take('programs')(state, action);
      const selectedId = state.selectedProgram?.dayBasedProgramId;
      state.selectedProgram = state.programs.find(({ dayBasedProgramId }) => dayBasedProgramId === selectedId);
    })
    .addCase(programsActions.fetchProgramWeeks.fulfilled, take('programWeeks'))
    .addCase(programsActions.fetchProgramWeek.fulfilled, take('programWeek'))
    .addCase(programsActions.fetchAllProgramDays.fulfilled, take('allProgramDays'))
    .addCase(programsActions.fetchProgramActive.fulfilled, take('programActive'))
    .addCase(programsActions.fetchDaySummary.start, (state) => {
      state.dayBasedWorkoutSessionSummaryError = false;
    })
    .addCase(programsActions.fetchDaySummary.fulfilled, take('dayBasedWorkoutSessionSummary'))
    .addCase(programsActions.fetchDaySummary.rejected, (state) => {
      state.dayBasedWorkoutSessionSummaryError = true;
    })
    .addCase(clearDayBasedSessionSummary, (state) => {
      state.dayBasedWorkoutSessionSummary = null;
      state.dayBasedWorkoutSessionSummaryError = false;
    })
    .addCase(setSelectedProgram, set('selectedProgram'))
    .addCase(setSelectedProgramWeek, set('selectedProgramWeek'))
    .addCase(setSelectedProgramDay, set('selectedProgramDay'))
    .addCase(setIsProgramLibraryBottomSheetOpen, set('isProgramLibraryBottomSheetOpen'))
    .addCase(setCurrentlySelectedProgramMenuItem, set('currentlySelectedProgramMenuItem'));
  loadingFlags(builder, {
    fetchingPrograms: [programsActions.fetchPrograms],
    fetchingProgramWeeks: [programsActions.fetchProgramWeeks],
    fetchingProgramWeek: [programsActions.fetchProgramWeek],
    fetchingProgramActive: [programsActions.fetchProgramActive],
  });
});

const initialUi = { isDayBasedWorkoutSessionSummaryLoading: false, isSkippingWorkout: false };

const ui = createReducer(initialUi, (builder) => {
  const endSkip = (state: typeof initialUi) => {
    state.isSkippingWorkout = false;
  };
  builder
    .addCase(setSkippingWorkout, set('isSkippingWorkout'))
    // Only the day that was skipped reads "Skipped" meanwhile.
    .addCase(setSelectedProgramDay, endSkip)
    .addCase(setSelectedProgram, endSkip)
    .addCase(programsActions.resetProgram.fulfilled, endSkip);
  loadingFlags(builder, { isDayBasedWorkoutSessionSummaryLoading: [programsActions.fetchDaySummary] });
});

export const programsReducer = combineReducers({ data, ui });
