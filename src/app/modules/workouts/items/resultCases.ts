import { type ActionReducerMapBuilder, original } from '@reduxjs/toolkit';

import type { JournalEntryRecord } from '@/modules/journal';

import { workoutsActions } from '../actions';
import { getCurrentWorkoutWithFlattenedSections, type HeldDay, type UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import type { WorkoutsData } from '../workoutsState';

type Change = (item: WorkoutItem, day: UserDay | null) => WorkoutItem;

/** Changes the items, also inside sessions. Unchanged ones stay the same objects. */
function changedItems(items: WorkoutItem[], change: (item: WorkoutItem) => WorkoutItem): WorkoutItem[] {
  const changed = items.map((item) => {
    const inside = item.sessionBreakItems && changedItems(item.sessionBreakItems, change);
    return change(inside === item.sessionBreakItems ? item : { ...item, sessionBreakItems: inside });
  });
  return changed.every((item, index) => item === items[index]) ? items : changed;
}

/**
 * Changes an item in all loaded days. One that doesn't show now may come back without a network, when its copy is all
 * there is.
 */
function changeItems(state: WorkoutsData, change: Change) {
  const held = original(state) as WorkoutsData;
  const changedDay = <Held extends Partial<HeldDay> & { loadedFor: UserDay }>(day: Held): Held => {
    const { workoutItems = [], loadedFor } = day;
    const items = changedItems(workoutItems, (item) => change(item, loadedFor));
    return items === workoutItems ? day : getCurrentWorkoutWithFlattenedSections({ ...day, workoutItems: items });
  };
  for (const [key, day] of Object.entries(held.cache)) state.cache[key] = changedDay(day);
  for (const [key, day] of Object.entries(held.carouselWorkouts)) state.carouselWorkouts[key] = changedDay(day);
  if (held.currentWorkout) state.currentWorkout = changedDay(held.currentWorkout);
  const open = held.currentWorkoutItem;
  if (open) state.currentWorkoutItem = changedItems([open], (item) => change(item, held.currentItemDay))[0] ?? null;
}

/** Takes over an item from the service. If another one is open, it stays open. */
function takeSavedItem(state: WorkoutsData, saved: WorkoutItem | undefined) {
  if (!saved) return;
  changeItems(state, (item, day) => {
    const isOfProgram = day ? day.dayBasedProgramId !== undefined : state.isViewingProgramLibrary;
    const key = isOfProgram ? 'saveDataId' : 'assignedId';
    return item[key] !== undefined && item[key] === saved[key] ? saved : item;
  });
  state.currentWorkoutItem ??= saved;
}

/** Links an entry to its item, as its only one. */
export function takeJournalEntry(state: WorkoutsData, entry: JournalEntryRecord) {
  const { associatedWorkoutAssignedId: assignedId, associatedSaveDataId: saveDataId } = entry;
  if (!assignedId && !saveDataId) return;
  changeItems(state, (item) => {
    const isIt = assignedId ? item.assignedId === assignedId : item.saveDataId === saveDataId;
    return isIt ? { ...item, journalEntries: [entry] } : item;
  });
}

export const dropJournalEntries = (state: WorkoutsData, ids: number[]) =>
  changeItems(state, (item) => {
    const left = item.journalEntries?.filter(({ id }) => !ids.includes(id));
    return left?.length === item.journalEntries?.length ? item : { ...item, journalEntries: left };
  });

/** The service's answers about items. */
export function addResultCases(builder: ActionReducerMapBuilder<WorkoutsData>) {
  builder
    .addCase(workoutsActions.submitWorkout.fulfilled, (state, { payload }) => {
      takeSavedItem(state, payload.workoutItem);
    })
    .addCase(workoutsActions.fetchItem.fulfilled, (state, { payload }) => takeSavedItem(state, payload))
    .addCase(workoutsActions.submitOptOut.fulfilled, (state, { payload }) => {
      takeSavedItem(state, payload);
      // By now the sheet may be open for another item.
      if (!payload || state.currentWorkoutItem?.id === payload.id) state.isOptOutModalOpen = false;
    });
}
