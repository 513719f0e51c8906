import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';

import type { JournalEntryRecord } from '@/modules/journal';

import { workoutsActions } from '../actions';
import { getCurrentWorkoutWithFlattenedSections, type UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import type { WorkoutsData } from '../workoutsState';

type IsIt = (item: WorkoutItem) => boolean;

function replaceIn(items: WorkoutItem[] | undefined, item: WorkoutItem, isIt: IsIt): boolean {
  const index = items?.findIndex(isIt) ?? -1;
  if (items && index >= 0) items[index] = item;
  return index >= 0;
}

/** Puts a new version of an item into the day held, be it inside a session. */
function replaceItem(state: WorkoutsData, item: WorkoutItem, isIt: IsIt, isItInSession = isIt) {
  const day = state.currentWorkout;
  if (!day) return;
  if (!replaceIn(day.workoutItems, item, isIt)) {
    for (const { sessionBreakItems } of day.workoutItems ?? []) replaceIn(sessionBreakItems, item, isItInSession);
  }
  const changed = getCurrentWorkoutWithFlattenedSections(day);
  state.currentWorkout = changed;
  // The copy that shows without a network.
  if (changed.loadedFor.date) state.cache[changed.loadedFor.date] = changed;
}

/** The service's new version of an item. Another one that is open stays open. */
function takeSavedItem(state: WorkoutsData, saved: WorkoutItem) {
  state.savedResults += 1;
  const isSavedOf = (day: UserDay | null | undefined) => {
    const isOfProgram = day ? day.dayBasedProgramId !== undefined : state.isViewingProgramLibrary;
    const key = isOfProgram ? 'saveDataId' : 'assignedId';
    return (item: WorkoutItem) => item[key] !== undefined && item[key] === saved[key];
  };
  replaceItem(state, saved, isSavedOf(state.currentWorkout?.loadedFor));
  const open = state.currentWorkoutItem;
  if (!open || isSavedOf(state.currentItemDay)(open)) state.currentWorkoutItem = saved;
}

/** An entry written for the open item is from then on the item's only one. */
export function takeJournalEntry(state: WorkoutsData, entry: JournalEntryRecord) {
  const { associatedWorkoutAssignedId, associatedSaveDataId } = entry;
  const isAssigned: IsIt = ({ assignedId }) => !!assignedId && assignedId === associatedWorkoutAssignedId;
  const isOfProgram: IsIt = ({ saveDataId }) => !!saveDataId && saveDataId === associatedSaveDataId;
  const open = state.currentWorkoutItem;
  state.isWorkoutMediaModalOpen = false;
  if (!open || !(isAssigned(open) || isOfProgram(open))) return;
  const item = { ...open, journalEntries: [entry] };
  state.currentWorkoutItem = item;
  replaceItem(
    state,
    item,
    (other) => (other.assignedId ? isAssigned(other) : isOfProgram(other)),
    state.isViewingProgramLibrary ? isOfProgram : isAssigned,
  );
}

/** What comes back for an item. */
export function addResultCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(workoutsActions.submitWorkout.fulfilled, (state, { payload }) => {
      takeSavedItem(state, payload.workoutItem);
    })
    .addCase(workoutsActions.submitOptOut.fulfilled, (state, { payload }) => {
      takeSavedItem(state, payload);
      state.isOptOutModalOpen = false;
    });
}
