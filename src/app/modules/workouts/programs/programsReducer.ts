import { combineReducers, createReducer } from '@reduxjs/toolkit';

import type { SessionSummary } from '@/shared/types';
import { type Loaded, loadedFields } from '@/store/loaded';
import { loadingFlags } from '@/store/operationActions';
import { set } from '@/store/set';

import type { DayBasedProgram, DayBasedProgramDay, DayBasedProgramWeek } from '../types';
import {
  type ProgramMenuItem,
  programLoads,
  programsActions,
  setCurrentlySelectedProgramMenuItem,
  setIsProgramSheetOpen,
  setSelectedProgram,
  setSelectedProgramDay,
  setSelectedProgramWeek,
  setSkippingWorkout,
} from './programActions';

type ProgramsData = {
  programs: Loaded<DayBasedProgram[]>;
  programWeeks: Loaded<DayBasedProgramWeek[]>;
  programWeek: Loaded<DayBasedProgramDay[]>;
  allProgramDays: Loaded<DayBasedProgramDay[]>;
  programActive: Loaded<DayBasedProgramDay | null>;
  dayBasedWorkoutSessionSummary: Loaded<SessionSummary>;
  selectedProgram?: DayBasedProgram;
  selectedProgramWeek?: DayBasedProgramWeek;
  selectedProgramDay?: DayBasedProgramDay;
  isProgramSheetOpen: boolean;
  currentlySelectedProgramMenuItem: ProgramMenuItem;
};

const initialData: ProgramsData = {
  programs: {},
  programWeeks: {},
  programWeek: {},
  allProgramDays: {},
  programActive: {},
  dayBasedWorkoutSessionSummary: {},
  isProgramSheetOpen: false,
  currentlySelectedProgramMenuItem: '',
};

const noDay = { selectedProgramWeek: undefined, selectedProgramDay: undefined };

const data = createReducer(initialData, (builder) => {
  builder
    .addCase(programLoads.programs.fulfilled, (state, { payload }) => {
      const selectedId = state.selectedProgram?.dayBasedProgramId;
      state.selectedProgram = payload.find(({ dayBasedProgramId }) => dayBasedProgramId === selectedId);
      // A coach has taken it away.
      if (!state.selectedProgram) Object.assign(state, noDay);
    })
    .addCase(setSelectedProgram, (state, { payload }) => {
      // The chosen day belongs to its program, not to another one's day with the same number.
      if (payload.dayBasedProgramId !== state.selectedProgram?.dayBasedProgramId) Object.assign(state, noDay);
      state.selectedProgram = payload;
    })
    .addCase(setSelectedProgramWeek, set('selectedProgramWeek'))
    .addCase(setSelectedProgramDay, set('selectedProgramDay'))
    .addCase(setIsProgramSheetOpen, set('isProgramSheetOpen'))
    .addCase(setCurrentlySelectedProgramMenuItem, set('currentlySelectedProgramMenuItem'));
  loadedFields(builder, programLoads);
});

const initialUi = {
  isSkippingWorkout: false,
  /** A change of the chosen program, or of its day, is on its way. */
  isSaving: false,
};

const ui = createReducer(initialUi, (builder) => {
  const endSkip = (state: typeof initialUi) => {
    Object.assign(state, initialUi);
  };
  builder
    .addCase(setSkippingWorkout, set('isSkippingWorkout'))
    // Only the skipped day reads "Skipped" meanwhile.
    .addCase(setSelectedProgramDay, endSkip)
    .addCase(setSelectedProgram, endSkip)
    .addCase(programsActions.resetProgram.fulfilled, endSkip);
  const { submitProgramItem, resetProgram, completeProgram } = programsActions;
  loadingFlags(builder, { isSaving: [submitProgramItem, resetProgram, completeProgram] });
});

export const programsReducer = combineReducers({ data, ui });
