import type { Exercise } from '@/shared/types';
import type { Loaded, LoadedPages } from '@/store/loaded';

import type { Direction, SessionIndexes, WorkoutAlert } from './actions';
import type { HeldDay, UserDay } from './day/userDay';
import type { WorkoutDay, WorkoutHistoryEntry, WorkoutItem, WorkoutQuestion } from './types';

/** In milliseconds, and by the clock, so that it is right at once when the phone has slept. */
export type Countdown = {
  /** The time left when it last stood still. */
  left: number;
  /** When it ends, while it runs. */
  endsAt?: number;
};

export type WorkoutsData = {
  /** The day that was loaded last, or from which an item was opened since. `shownDay` says which day shows. */
  currentWorkout: HeldDay | null;
  /** The latest days, by `keyOfDate`: coaches go from one athlete to the next and back. */
  cache: Record<string, HeldDay>;
  /** Program mode: the day view shows a day of a program instead of a date. */
  isViewingProgramLibrary: boolean;
  /** The dashboard's days, by `keyOfDate`. */
  carouselWorkouts: Record<string, Partial<WorkoutDay> & { loadedFor: UserDay }>;
  /** The open item, its day, and its place in the day's sections. */
  currentWorkoutItem: WorkoutItem | null;
  currentItemDay: UserDay | null;
  sessionIndexes: Partial<SessionIndexes>;
  isPreviousButtonEnabled: boolean;
  isNextButtonEnabled: boolean;
  animationDirection: Direction | null;
  isTimerModalOpen: boolean;
  timerDuration: number | null;
  timerCountdown: Countdown;
  exercisesForTag: Loaded<Exercise[]>;
  isOptOutModalOpen: boolean;
  similarExercisesForOptOut: Loaded<Exercise[]>;
  optOutAllExercises: Loaded<Exercise[]>;
  isExerciseInfoModalOpen: boolean;
  workoutHistory: LoadedPages<WorkoutHistoryEntry>;
  multiChoiceBottomSheet: { question: WorkoutQuestion | null; isOpen: boolean };
  scienceTotalValue: number;
  workoutCalendarStripHeaderText: string | null;
};

export const initialData: WorkoutsData = {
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
  isTimerModalOpen: false,
  timerDuration: null,
  timerCountdown: { left: 0 },
  exercisesForTag: {},
  isOptOutModalOpen: false,
  similarExercisesForOptOut: {},
  optOutAllExercises: {},
  isExerciseInfoModalOpen: false,
  workoutHistory: {},
  multiChoiceBottomSheet: { question: null, isOpen: false },
  scienceTotalValue: 0,
  workoutCalendarStripHeaderText: null,
};

type WorkoutsUi = {
  isWorkoutsLoading: boolean;
  isWorkoutSubmitLoading: boolean;
  workoutsError: string | null;
  /** The error is that the day could not be loaded. */
  isDayMissing?: boolean;
  workoutAlert: WorkoutAlert;
  /** By the key of the session's break. Others follow its `showSessionBreakItems`. */
  isWorkoutSectionOpen: Record<number, boolean>;
  dataEntryInputRefsCurrentIndex?: number;
  /** A coach's choice, the only field that is saved. */
  hiddenWorkoutsToggle: boolean;
  showHiddenWorkoutsToggle: boolean;
  isEditingInput: boolean;
};

export const initialUi: WorkoutsUi = {
  isWorkoutsLoading: false,
  isWorkoutSubmitLoading: false,
  workoutsError: null,
  workoutAlert: {},
  isWorkoutSectionOpen: {},
  hiddenWorkoutsToggle: false,
  showHiddenWorkoutsToggle: false,
  isEditingInput: true,
};
