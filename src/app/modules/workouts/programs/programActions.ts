import { createAction } from '@reduxjs/toolkit';

import { list, orNull } from '@/platform/schema';
import { SessionSummary } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';

import { DayBasedProgram, DayBasedProgramDay, DayBasedProgramWeek, type ProgramDayStatus } from '../types';

export type ProgramMenuItem =
  '' | 'Info' | 'Reset' | 'Skip' | 'Complete' | 'Complete Program' | 'Calendar' | 'Program Library';

/** Loads for a user, or for one of his programs, weeks or days. Each fills the field of its name. */
export const programLoads = {
  programs: loadActions('FETCH_PROGRAMS', list(DayBasedProgram)),
  programWeeks: loadActions('FETCH_PROGRAM_WEEKS', list(DayBasedProgramWeek)),
  /** The days of the chosen week. */
  programWeek: loadActions('FETCH_PROGRAM_WEEK', list(DayBasedProgramDay)),
  /** The days of the whole program, in order. */
  allProgramDays: loadActions('FETCH_ALL_PROGRAM_DAYS', list(DayBasedProgramDay)),
  /** The next session; null after the last one. */
  programActive: loadActions('FETCH_PROGRAM_ACTIVE', orNull(DayBasedProgramDay)),
  dayBasedWorkoutSessionSummary: loadActions('FETCH_DAY_BASED_WORKOUT_SUMMARY', SessionSummary),
};

export const programsActions = {
  submitProgramItem: operationActions<{ data: ProgramDayStatus }, string>('SUBMIT_PROGRAM_ITEM'),
  resetProgram: operationActions<{ data: DayBasedProgram; userId: number }, string>('RESET_PROGRAM', {
    rejected: 'RESET_PROGRAM_AND_REFRESH_DATA_REJECTED',
  }),
  completeProgram: operationActions<{ data: DayBasedProgram }, string>('COMPLETE_PROGRAM', {
    rejected: 'COMPLETE_PROGRAM_AND_REFRESH_DATA_REJECTED',
  }),
};

/** The program that is being viewed. */
export const setSelectedProgram = createAction<DayBasedProgram>('SET_SELECTED_PROGRAM');
export const setSelectedProgramWeek = createAction<DayBasedProgramWeek | undefined>('SET_SELECTED_PROGRAM_WEEK');
/** The day that the day view shows in program mode. Nothing clears it. */
export const setSelectedProgramDay = createAction<DayBasedProgramDay | undefined>('SET_SELECTED_PROGRAM_DAY');
/** A skip has been saved, and the next day is still to come. */
export const setSkippingWorkout = createAction<boolean>('SET_SKIPPING_WORKOUT');
export const setIsProgramSheetOpen = createAction<boolean>('IS_PROGRAM_LIBRARY_REANIMATED_BOTTOM_SHEET_OPEN');
/** The page of the program menu. "" is the menu itself. */
export const setCurrentlySelectedProgramMenuItem = createAction<ProgramMenuItem>(
  'SET_CURRENTLY_SELECTED_PROGRAM_MENU_ITEM',
);
