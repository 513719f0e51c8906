import { createSelector } from '@reduxjs/toolkit';

import {
  type CachedRow,
  type cachePlaceOn,
  heldForm,
  type ItemAddress,
  isEmpty,
  keepValues,
  openItemAddress,
  placeOfAddress,
  sameRow,
  textIn,
  valuesOf,
  type WorkoutItem,
  type WorkoutItemResult,
  withRows,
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

export const entryAt = (address: ItemAddress, item: WorkoutItem): Entry => ({
  item,
  address,
  place: placeOfAddress(address),
});

export const openEntry: (state: RootState) => Entry | undefined = createSelector(
  [({ workouts }: RootState) => workouts.data.currentWorkoutItem, openItemAddress],
  (item, address) => (item && address ? entryAt(address, item) : undefined),
);

/** What the phone holds for the item: what the service does not have yet. */
export const heldFor =
  ({ place, address }: Entry) =>
  (state: RootState) =>
    heldForm(state, place.id, address.currentUser);

/** Whether a result of the item is on its way to the service. Without a network it only waits. */
export const isSaving = (entry: Entry) => (state: RootState) =>
  state.network.isConnected && heldFor(entry)(state).isOnItsWay;

/** Holds what the user has changed until it is sent. */
export const changeEntry =
  (entry: Entry, inputs: CachedRow[]): AppThunk =>
  (dispatch, getState) => {
    const { item, address, place } = entry;
    const held = heldFor(entry)(getState());
    const isReady = pendingResult(item, { ...held, inputs, entered: withRows(held.entered, inputs) }) !== undefined;
    dispatch(
      writeFormCache({
        ...place,
        writer: address.currentUser,
        value: inputs,
        before: valuesOf(item, inputs),
        address: isReady ? address : undefined,
      }),
    );
  };

/**
 * A set that was begun and left gives way to what somebody has saved in its place since. It would be complete by that, and
 * whoever only looks at the item would send it.
 */
export const yieldToSaved =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const { inputs, before } = heldFor(entry)(getState());
    if (!before) return;
    const now = valuesOf(entry.item, inputs);
    // Answers to questions are never left: they are sent at once.
    const isOutdated = (row: CachedRow, name: string) =>
      row.setId !== undefined &&
      !isEmpty(sameRow(now, row)?.[name]) &&
      textIn(now, row, name) !== textIn(before, row, name);
    if (!inputs.some((row) => Object.keys(row).some((name) => isOutdated(row, name)))) return;
    const left = keepValues(inputs, (row, name) => !isOutdated(row, name));
    dispatch(changeEntry(entry, left));
  };

/**
 * Saves a result of the item. `fullyCompleted` shows at once, and goes back if the service refuses the result; while
 * that waits, it stays.
 */
export const submitEntry =
  (entry: Entry, data: WorkoutItemResult, fullyCompleted?: boolean): AppThunk =>
  (dispatch, getState) => {
    // All results but that of "Complete" are made of what is entered.
    const inputs = 'complete' in data ? [] : heldFor(entry)(getState()).inputs;
    dispatch(
      enqueue('submitWorkoutItem', {
        ...entry.address,
        data,
        form: { ...entry.place, inputs, fullyCompleted },
        about: { [entry.place.id]: entry.item.title },
      }),
    );
    if (inputs.length) dispatch(changeEntry(entry, []));
  };

/** Saves what has changed, by the rule of the item's form. Whoever leaves an item does this first. */
export const savePending =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const held = heldFor(entry)(getState());
    const data = held.refusal === undefined && pendingResult(entry.item, held);
    if (data) dispatch(submitEntry(entry, data));
  };
