import { createAction } from '@reduxjs/toolkit';

import { list } from '@/platform/schema';
import { type Day, Exercise } from '@/shared/types';
import { loadActions, operationActions } from '@/store/operationActions';
import type { Member } from '@/store/userPath';

import type { HeldDay } from './day/userDay';
import type { KeptEntered, SavedSets } from './items/enteredReducer';
import {
  type SubmitWorkoutItemResponse,
  type WorkoutDay,
  WorkoutHistoryEntry,
  type WorkoutItem,
  type WorkoutQuestion,
} from './types';
import type { Countdown } from './workoutsState';

export type WorkoutAlert = {
  /** Number of the program day that was skipped. */
  workoutId?: number;
  /** The item that unlocked the rest of the day. */
  completionId?: number;
  text?: string;
};
export type SessionIndexes = { sessionIndex: number; itemIndex: number };
export type Direction = 'left' | 'right';

export const workoutsActions = {
  fetchWorkouts: operationActions<{ data: WorkoutDay; date: Day; userId: number }, string>('FETCH_WORKOUTS'),
  fetchMultipleWorkouts: operationActions<{ data: Partial<WorkoutDay>; date: Day; userId: number }, string>(
    'FETCH_MULTIPLE_WORKOUTS',
  ),
  fetchProgramDay: operationActions<
    { data: WorkoutDay; dayBasedProgramId: number; dayNum: number; userId: number },
    string
  >('FETCH_PROGRAM_DAY'),
  fetchItem: operationActions<WorkoutItem | undefined>('FETCH_WORKOUT_ITEM'),
  submitWorkout: operationActions<SubmitWorkoutItemResponse, string>('SUBMIT_WORKOUT'),
  submitOptOut: operationActions<WorkoutItem | undefined>('SUBMIT_OPT_OUT'),
  fetchTagExercises: loadActions('FETCH_TAG_EXERCIES', list(Exercise)),
  fetchSimilarExercises: loadActions('FETCH_SIMILAR_EXERCISES', list(Exercise)),
  fetchAllLiftExercises: loadActions('FETCH_OPT_OUT_ALL_LIFT_EXERCISES', list(Exercise)),
  fetchHistory: loadActions('FETCH_WORKOUT_HISTORY', list(WorkoutHistoryEntry)),
};
/** A load has started that leaves the day on screen. */
export const refreshWorkoutsStart = createAction('REFRESH_WORKOUTS_START');
/** A load that the user has not asked for has failed: the day stays as it is. */
export const refreshWorkoutsRejected = createAction('REFRESH_WORKOUTS_REJECTED');

// ---- the day

/** Program mode: the day view shows a day of a program instead of a date. */
export const setIsViewingProgramLibrary = createAction<boolean>('SET_IS_VIEWING_PROGRAM_LIBRARY');
/** Holds the day whose items the user goes through. */
export const holdDay = createAction<HeldDay>('HOLD_DAY');
/** Month and year above the week strip. */
export const setWorkoutCalendarStripHeaderText = createAction<string>('SET_WORKOUT_CALENDAR_STRIP_HEADER_TEXT');
export const clearWorkoutsError = createAction('CLEAR_WORKOUTS_ERROR');
export const setWorkoutAlert = createAction<WorkoutAlert>('SET_WORKOUT_ALERT');
export const clearWorkoutAlert = createAction('CLEAR_WORKOUT_ALERT');
/** Opens or closes a session of the day, by the key of its break. */
export const setIsExpandedWorkoutSectionList = createAction('TOGGLE_WORKOUT_SECTION_LIST', (id: number, isOpen) => ({
  payload: { id, isOpen: isOpen as boolean },
}));
export const setHiddenWorkoutsToggle = createAction<boolean>('SET_HIDDEN_WORKOUTS_TOGGLE');
/** Whether the athlete picker offers the switch for hidden workouts. */
export const showHiddenWorkoutsToggle = createAction<boolean>('SHOW_HIDDEN_WORKOUTS_TOGGLE');

// ---- the open item

export const setCurrentWorkoutItem = createAction<WorkoutItem>('SET_CURRENT_WORKOUT_ITEM');
export const setSessionIndexes = createAction('SET_SESSION_ITEM_INDEX', (sessionIndex: number, itemIndex: number) => ({
  payload: { itemIndex, sessionIndex },
}));
export const navigateToNextWorkoutItem = createAction('NAVIGATE_TO_NEXT_WORKOUT_ITEM');
/** Sent by `navigateToPreviousWorkoutItem`. */
export const navigateToPrevious = createAction<{
  currentIndex: number;
  currentWorkoutItem: WorkoutItem | null;
  workoutItems: WorkoutItem[];
}>('NAVIGATE_TO_PREVIOUS_WORKOUT_ITEM');
export const triggerWorkoutAnimation = createAction<Direction>('TRIGGER_WORKOUT_ANIMATION');
export const setDataEntryInputRefsCurrentIndex = createAction<number | undefined>(
  'SET_DATA_ENTRY_INPUT_REFS_CURRENT_INDEX',
);
export const setIsEditingInput = createAction<boolean>('IS_EDITING_INPUT');
type Written = { writer: Member; id: string } & Omit<KeptEntered, 'at' | 'saved'>;
export const setEntered = createAction('SET_ENTERED', (payload: Written) => ({
  payload,
  meta: { at: Date.now() },
}));

/** Without `saved`, they are safe. */
export const setSavedSets = createAction(
  'SET_SAVED_SETS',
  (payload: { writer: Member; id: string; saved?: SavedSets }) => ({ payload, meta: { at: Date.now() } }),
);

// ---- its sheets and lists

export const setTimerModalOpen = createAction<boolean>('SET_TIMER_MODAL_OPEN');
/** Starts the timer, with a duration in seconds. */
export const setTimerDuration = createAction('SET_TIMER_DURATION', (seconds: number) => ({
  payload: seconds,
  meta: { endsAt: Date.now() + seconds * 1000 },
}));
export const setTimerCountdown = createAction<Countdown>('SET_TIMER_COUNTDOWN');
export const setOptOutModalOpen = createAction<boolean>('SET_OPT_OUT_MODAL_OPEN');
export const setIsExerciseInfoModalOpen = createAction<boolean>('SET_IS_EXERCISE_INFO_MODAL_OPEN');
/** Opens the choices of a question; null closes them and forgets the question. */
export const setQuestionModalQuestion = createAction<WorkoutQuestion | null>('SET_QUESTIONNAIRE_MODAL_QUESTION');
export const setQuestionModalClose = createAction('SET_IS_QUESTIONNAIRE_MODAL_OPEN', () => ({ payload: false }));
export const setScienceTotalValue = createAction<number>('SET_SCIENCE_TOTAL_VALUE');
