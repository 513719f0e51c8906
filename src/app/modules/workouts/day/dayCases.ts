import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';

import { keepSame } from '@/store/keepSame';
import { putLatest } from '@/store/putLatest';
import { set } from '@/store/set';

import {
  holdDay,
  navigateToNextWorkoutItem,
  navigateToPrevious,
  setCurrentWorkoutItem,
  setIsViewingProgramLibrary,
  setSessionIndexes,
  triggerWorkoutAnimation,
  workoutsActions,
} from '../actions';
import { keyOfItem } from '../items/entered';
import { firstOfSuperset, leftAndRightArrowStatus, nextItem, previousItem } from '../items/itemSteps';
import type { WorkoutDay, WorkoutItem } from '../types';
import type { WorkoutsData } from '../workoutsState';
import { getCurrentWorkoutWithFlattenedSections, type HeldDay, isSameDay, keyOfDate, type UserDay } from './userDay';

const sectionsOf = (state: WorkoutsData) => state.currentWorkout?.sections ?? [];

function updateArrows(state: WorkoutsData) {
  Object.assign(state, leftAndRightArrowStatus(sectionsOf(state), state.sessionIndexes));
}

/** Opens an item. It keeps the day from which it was opened, whatever shows later. */
function open(state: WorkoutsData, item: WorkoutItem) {
  state.currentWorkoutItem = item;
  state.currentItemDay = state.currentWorkout?.loadedFor ?? null;
  // Closes the sheets of the item before. The rest timer goes on.
  state.isOptOutModalOpen = false;
  state.isExerciseInfoModalOpen = false;
  state.multiChoiceBottomSheet = { question: null, isOpen: false };
}

/** Updates the open item and its place from the day. */
function renewOpenItem(state: WorkoutsData, day: HeldDay) {
  const { currentWorkoutItem: open, currentItemDay } = state;
  if (!open || !currentItemDay || !isSameDay(currentItemDay, day.loadedFor)) return;
  const isOpen = (item: WorkoutItem) => keyOfItem(item, currentItemDay) === keyOfItem(open, currentItemDay);
  const sessionIndex = day.sections.findIndex((items) => items.some(isOpen));
  const items = day.sections[sessionIndex] ?? [];
  const itemIndex = items.findIndex(isOpen);
  if (!items[itemIndex]) return;
  state.currentWorkoutItem = items[itemIndex];
  state.sessionIndexes = { sessionIndex, itemIndex };
}

function hold(state: WorkoutsData, loaded: Partial<WorkoutDay>, loadedFor: UserDay) {
  const before = state.currentWorkout && original(state.currentWorkout);
  const day = keepSame(before, getCurrentWorkoutWithFlattenedSections({ ...loaded, loadedFor }));
  state.currentWorkout = day;
  renewOpenItem(state, day);
  updateArrows(state);
  return day;
}

function step(state: WorkoutsData, target: ReturnType<typeof nextItem>) {
  if (!target) return;
  open(state, target.item);
  state.sessionIndexes = target.at;
}

/** Loading and holding a day, and moving through its items. */
export function addDayCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(workoutsActions.fetchWorkouts.fulfilled, (state, { payload: { data, date, userId } }) => {
      const day = { userId, date };
      putLatest(state.cache, keyOfDate(day), hold(state, data, day));
    })
    .addCase(holdDay, set('currentWorkout'))
    .addCase(workoutsActions.fetchProgramDay.fulfilled, (state, { payload: { data, ...loadedFor } }) => {
      hold(state, data, loadedFor);
    })
    .addCase(setIsViewingProgramLibrary, (state, { payload }) => {
      state.isViewingProgramLibrary = payload;
      // The steps through a program begin with the day that it opens.
      if (payload) state.currentWorkout = null;
    })
    .addCase(workoutsActions.fetchMultipleWorkouts.fulfilled, (state, { payload: { data, date, userId } }) => {
      const loadedFor = { userId, date };
      putLatest(state.carouselWorkouts, keyOfDate(loadedFor), { ...data, loadedFor });
    })
    .addCase(setCurrentWorkoutItem, (state, { payload }) => {
      open(state, payload);
      updateArrows(state);
    })
    .addCase(setSessionIndexes, (state, { payload }) => {
      state.sessionIndexes = payload;
      updateArrows(state);
    })
    .addCase(navigateToNextWorkoutItem, (state) => {
      step(state, nextItem(sectionsOf(state), state.sessionIndexes));
      updateArrows(state);
    })
    .addCase(navigateToPrevious, (state, { payload: { workoutItems, currentWorkoutItem, currentIndex } }) => {
      const first = firstOfSuperset(workoutItems, currentWorkoutItem, currentIndex);
      if (first) {
        open(state, first.item);
        state.sessionIndexes = first.at;
        state.isPreviousButtonEnabled = true;
        state.isNextButtonEnabled = true;
        return;
      }
      const target = previousItem(sectionsOf(state), state.sessionIndexes);
      if (!target) return;
      step(state, target);
      updateArrows(state);
    })
    .addCase(triggerWorkoutAnimation, set('animationDirection'));
}
