import { createSelector } from '@reduxjs/toolkit';

import {
  type CachedRow,
  cachePlaceOn,
  type FormCacheEntry,
  formSent,
  type ItemAddress,
  keyOfItem,
  openItemAddress,
  type WorkoutItem,
  type WorkoutItemResult,
  writeFormCache,
} from '@/modules/workouts';
import { enqueue } from '@/store/enqueue';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { pendingResult } from './pendingResult';

/** An item on the screen. What names it (person, date or program, key) stays the same until its last save. */
export type Entry = {
  item: WorkoutItem;
  address: ItemAddress;
  /** Where the phone holds what is entered. */
  place: ReturnType<typeof cachePlaceOn>;
};

export const openEntry: (state: RootState) => Entry | undefined = createSelector(
  [
    ({ workouts }: RootState) => workouts.data.currentWorkoutItem,
    ({ workouts }: RootState) => workouts.data.currentItemDay,
    openItemAddress,
  ],
  (item, day, address) =>
    item && day && address ? { item, address, place: cachePlaceOn(day, keyOfItem(item, day)) } : undefined,
);

const NOTHING: FormCacheEntry = {};

/** What the phone holds for the item. */
export const heldFor =
  ({ place }: Entry) =>
  ({ workouts }: RootState) =>
    workouts.data.forms[place.id] ?? NOTHING;

/** What waits for the network is not being saved. */
export const isSaving = (entry: Entry) => (state: RootState) =>
  state.network.isConnected && Boolean(heldFor(entry)(state).saves);

/** Holds what the user has entered. `changed` names the set or question that he has changed: it waits to be saved. */
export const changeEntry = ({ place }: Entry, inputs: CachedRow[], changed?: number | number[]) =>
  writeFormCache({ ...place, value: inputs, changed });

/**
 * Saves a result of the item. `fullyCompleted` shows at once, and goes back if the service refuses the result; while
 * that waits, it stays.
 */
export const submitEntry =
  (entry: Entry, data: WorkoutItemResult, fullyCompleted?: boolean): AppThunk =>
  (dispatch, getState) => {
    const { inputs, changed: changes = [], fullyCompleted: wasCompleted } = heldFor(entry)(getState());
    // A list carries the changes; a record stands for a button.
    const [changed, unsent] = Array.isArray(data) ? [changes, []] : [[], changes];
    const isCompleted = fullyCompleted ?? wasCompleted;
    const form = { ...entry.place, inputs, changed, unsent, fullyCompleted: isCompleted, wasCompleted };
    dispatch(formSent(form));
    dispatch(enqueue('submitWorkoutItem', { ...entry.address, data, form }));
  };

/** Saves what has changed, by the rule of the item's form. Whoever leaves an item does this first. */
export const savePending =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const data = pendingResult(entry.item, heldFor(entry)(getState()));
    if (data) dispatch(submitEntry(entry, data));
  };
