import type { Day, Exercise } from '@/shared/types';
import type { Loaded, LoadedPages } from '@/store/loaded';

import type { Direction, SessionIndexes, WorkoutAlert } from './actions';
import type { HeldDay, UserDay } from './day/userDay';
import type { CachedRow } from './items/isFormCacheComplete';
import type { WorkoutDay, WorkoutHistoryEntry, WorkoutItem, WorkoutQuestion } from './types';

/** What was entered for an item and is held on the phone. */
export type FormCacheEntry = {
  inputs?: CachedRow[];
  /** As the user last set it; absent: the item's own counts. */
  fullyCompleted?: boolean;
  /** Of an item of a program. */
  dayBasedProgramId?: number;
  /** The sets or questions that have changed since they were sent. */
  changed?: number[];
  /** How many saves of it have no answer yet. */
  saves?: number;
};

export type WorkoutsData = {
  /** Of the date that was loaded last. */
  date: Day | null;
  /** The day held. Whether it is the one that the user has chosen, `shownDay` says. */
  currentWorkout: HeldDay | null;
  cache: Record<Day, HeldDay>;
  /** Program mode: the day view shows a day of a program instead of a date. */
  isViewingProgramLibrary: boolean;
  /** The dashboard's days, by date. */
  carouselWorkouts: Record<Day, Partial<WorkoutDay> & { loadedFor: UserDay }>;
  /** The item that is open, its day, and its place in the sections of the day held. */
  currentWorkoutItem: WorkoutItem | null;
  currentItemDay: UserDay | null;
  sessionIndexes: Partial<SessionIndexes>;
  isPreviousButtonEnabled: boolean;
  isNextButtonEnabled: boolean;
  animationDirection: Direction | null;
  /** By `createCacheKey`. */
  forms: Record<string, FormCacheEntry>;
  isTimerModalOpen: boolean;
  timerDuration: number | null;
  exercisesForTag: Loaded<Exercise[]>;
  isOptOutModalOpen: boolean;
  similarExercisesForOptOut: Loaded<Exercise[]>;
  optOutAllExercises: Loaded<Exercise[]>;
  isExerciseInfoModalOpen: boolean;
  workoutHistory: LoadedPages<WorkoutHistoryEntry>;
  multiChoiceBottomSheet: { question: WorkoutQuestion | null; isOpen: boolean };
  scienceTotalValue: number;
  isWorkoutMediaModalOpen: boolean;
  workoutCalendarStripHeaderText: string | null;
};

export const initialData: WorkoutsData = {
  date: null,
  currentWorkout: null,
  cache: {},
  isViewingProgramLibrary: false,
  carouselWorkouts: {},
  currentWorkoutItem: null,
  currentItemDay: null,
  sessionIndexes: {},
  isPreviousButtonEnabled: false,
  isNextButtonEnabled: false,
  animationDirection: null,
  forms: {},
  isTimerModalOpen: false,
  timerDuration: null,
  exercisesForTag: {},
  isOptOutModalOpen: false,
  similarExercisesForOptOut: {},
  optOutAllExercises: {},
  isExerciseInfoModalOpen: false,
  workoutHistory: {},
  multiChoiceBottomSheet: { question: null, isOpen: false },
  scienceTotalValue: 0,
  isWorkoutMediaModalOpen: false,
  workoutCalendarStripHeaderText: null,
};

export type WorkoutsUi = {
  isWorkoutsLoading: boolean;
  isCarouselWorkoutsLoading: boolean;
  isWorkoutSubmitLoading: boolean;
  isOptOutSubmitLoading: boolean;
  workoutsError: string | null;
  workoutAlert: WorkoutAlert;
  /** By the key of the session's break; one without entry follows its `showSessionBreakItems`. */
  isWorkoutSectionOpen: Record<number, boolean>;
  dataEntryInputRefsCurrentIndex?: number;
  /** A coach's choice, the only field that is saved. */
  hiddenWorkoutsToggle: boolean;
  showHiddenWorkoutsToggle: boolean;
  isEditingInput: boolean;
};

export const initialUi: WorkoutsUi = {
  isWorkoutsLoading: false,
  isCarouselWorkoutsLoading: false,
  isWorkoutSubmitLoading: false,
  isOptOutSubmitLoading: false,
  workoutsError: null,
  workoutAlert: {},
  isWorkoutSectionOpen: {},
  hiddenWorkoutsToggle: false,
  showHiddenWorkoutsToggle: false,
  isEditingInput: true,
};
