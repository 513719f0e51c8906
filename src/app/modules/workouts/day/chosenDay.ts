import { actingUserId } from '@/store/actingUser';
import type { RootState } from '@/store/rootReducer';

import { isSameDay, keyOfDate, type UserDay } from './userDay';

/** Whether to load workouts that are hidden from athletes. Only coaches can. */
export const asksForHidden = ({ auth, workouts }: RootState) =>
  Boolean(auth.data.currentUser.admin) && workouts.ui.hiddenWorkoutsToggle;

/** The day that the user has chosen. None for a coach without an athlete, or in program mode without a day. */
export function chosenDay(state: RootState): UserDay | undefined {
  const userId = actingUserId(state);
  if (!userId) return undefined;
  if (!state.workouts.data.isViewingProgramLibrary) {
    return { userId, date: state.workoutCalendar.data.activeWorkoutDate };
  }
  const { selectedProgram, selectedProgramDay } = state.programs.data;
  if (!selectedProgram || !selectedProgramDay) return undefined;
  const { dayBasedProgramId } = selectedProgram;
  return { userId, dayBasedProgramId, dayNum: selectedProgramDay.trueDayNum };
}

/** A key that changes with the person, the date and the program's day. */
export const nameOfDay = (state: RootState) => Object.values(chosenDay(state) ?? {}).join();

export const isChosen = (state: RootState, day: UserDay) => isSameDay(day, chosenDay(state));

/** The chosen day, if it has loaded. Screens show and open no other. */
export function shownDay(state: RootState) {
  const day = chosenDay(state);
  const { currentWorkout, cache } = state.workouts.data;
  if (currentWorkout && isSameDay(currentWorkout.loadedFor, day)) return currentWorkout;
  return day?.date ? cache[keyOfDate(day)] : undefined;
}

/** A day of the dashboard, for the user whose workouts are shown. */
export const carouselDay = (date: string) => (state: RootState) => {
  const userId = actingUserId(state);
  return userId ? state.workouts.data.carouselWorkouts[keyOfDate({ userId, date })] : undefined;
};
