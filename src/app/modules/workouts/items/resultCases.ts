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
  state.itemChanges += 1;
  const isSavedOf = (day: UserDay | null | undefined) => {
    const isOfProgram = day ? day.dayBasedProgramId !== undefined : state.isViewingProgramLibrary;
    const key = isOfProgram ? 'saveDataId' : 'assignedId';
    return (item: WorkoutItem) => item[key] !== undefined && item[key] === saved[key];
  };
  replaceItem(state, saved, isSavedOf(state.currentWorkout?.loadedFor));
  const open = state.currentWorkoutItem;
  if (!open || isSavedOf(state.currentItemDay)(open)) state.currentWorkoutItem = saved;
}

/** The journal entries of an item have changed. It need not be open any more. */
function changeEntries(
  state: WorkoutsData,
  isIt: IsIt,
  change: (entries: JournalEntryRecord[]) => JournalEntryRecord[],
) {
  const changed = (item: WorkoutItem): WorkoutItem => ({
    ...item,
    ...(isIt(item) && { journalEntries: change(item.journalEntries ?? []) }),
    ...(item.sessionBreakItems && { sessionBreakItems: item.sessionBreakItems.map(changed) }),
  });
  state.itemChanges += 1;
  if (state.currentWorkoutItem) state.currentWorkoutItem = changed(state.currentWorkoutItem);
  const day = state.currentWorkout;
  if (!day) return;
  const now = getCurrentWorkoutWithFlattenedSections({ ...day, workoutItems: day.workoutItems?.map(changed) });
  state.currentWorkout = now;
  if (now.loadedFor.date) state.cache[now.loadedFor.date] = now;
}

/** An entry written for an item is from then on the item's only one. */
export function takeJournalEntry(state: WorkoutsData, entry: JournalEntryRecord) {
  const { associatedWorkoutAssignedId: assignedId, associatedSaveDataId: saveDataId } = entry;
  if (!assignedId && !saveDataId) return;
  const isIt: IsIt = (item) => (assignedId ? item.assignedId === assignedId : item.saveDataId === saveDataId);
  changeEntries(state, isIt, () => [entry]);
}

export const dropJournalEntries = (state: WorkoutsData, ids: number[]) =>
  changeEntries(
    state,
    ({ journalEntries }) => Boolean(journalEntries?.some(({ id }) => ids.includes(id))),
    (entries) => entries.filter(({ id }) => !ids.includes(id)),
  );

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
