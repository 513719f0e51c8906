import { createAction } from '@reduxjs/toolkit';

import { operationActions } from '@/store/operationActions';

import type {
  DayBasedProgram,
  DayBasedProgramDay,
  DayBasedProgramWeek,
  ProgramDayStatus,
  SessionSummary,
} from '../types';

/** An answer, and the path of what it belongs to: a user's programs, one of them, a week or a day of it. */
type Of<Data> = { data: Data; of: string };

export type ProgramMenuItem =
  '' | 'Info' | 'Reset' | 'Skip' | 'Complete' | 'Complete Program' | 'Calendar' | 'Program Library';

export const programsActions = {
  fetchPrograms: operationActions<Of<DayBasedProgram[]>, string>('FETCH_PROGRAMS'),
  fetchAllProgramDays: operationActions<Of<DayBasedProgramDay[]>, string>('FETCH_ALL_PROGRAM_DAYS'),
  fetchProgramWeeks: operationActions<Of<DayBasedProgramWeek[]>, string>('FETCH_PROGRAM_WEEKS'),
  fetchProgramWeek: operationActions<Of<DayBasedProgramDay[]>, string>('FETCH_PROGRAM_WEEK'),
  fetchProgramActive: operationActions<Of<DayBasedProgramDay | null>, string>('FETCH_PROGRAM_ACTIVE'),
  submitProgramItem: operationActions<{ data: ProgramDayStatus }, string>('SUBMIT_PROGRAM_ITEM'),
  resetProgram: operationActions<{ data: DayBasedProgram; userId: number }, string>('RESET_PROGRAM', {
    rejected: 'RESET_PROGRAM_AND_REFRESH_DATA_REJECTED',
  }),
  completeProgram: operationActions<{ data: DayBasedProgram }, string>('COMPLETE_PROGRAM', {
    rejected: 'COMPLETE_PROGRAM_AND_REFRESH_DATA_REJECTED',
  }),
  fetchDaySummary: operationActions<Of<SessionSummary>>('FETCH_DAY_BASED_WORKOUT_SUMMARY'),
};

/** The program that is being viewed. */
export const setSelectedProgram = createAction<DayBasedProgram>('SET_SELECTED_PROGRAM');
export const setSelectedProgramWeek = createAction<DayBasedProgramWeek | undefined>('SET_SELECTED_PROGRAM_WEEK');
/** The day that the day view shows in program mode; nothing clears the choice. */
export const setSelectedProgramDay = createAction<DayBasedProgramDay | undefined>('SET_SELECTED_PROGRAM_DAY');
/** A skip has been answered, and the next day is still to come. */
export const setSkippingWorkout = createAction<boolean>('SET_SKIPPING_WORKOUT');
export const clearDayBasedSessionSummary = createAction('CLEAR_DAY_BASED_WORKOUT_SUMMARY');
export const setIsProgramLibraryBottomSheetOpen = createAction<boolean>(
  'IS_PROGRAM_LIBRARY_REANIMATED_BOTTOM_SHEET_OPEN',
);
/** Page of the program menu; "" is the menu itself. */
export const setCurrentlySelectedProgramMenuItem = createAction<ProgramMenuItem>(
  'SET_CURRENTLY_SELECTED_PROGRAM_MENU_ITEM',
);
