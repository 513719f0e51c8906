import { createSelector } from '@reduxjs/toolkit';

import {
  type CachedRow,
  formIdAt,
  heldForm,
  type ItemAddress,
  isAsBefore,
  keepValues,
  openItemAddress,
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

/** An item on its screen. Its keys (person, date or program, item) stay the same until its last save. */
export type Entry = {
  /** The key of what is entered. */
  id: string;
  item: WorkoutItem;
  address: ItemAddress;
};

export const entryAt = (address: ItemAddress, item: WorkoutItem): Entry => ({
  id: formIdAt(address),
  item,
  address,
});

export const openEntry: (state: RootState) => Entry | undefined = createSelector(
  [({ workouts }: RootState) => workouts.data.currentWorkoutItem, openItemAddress],
  (item, address) => (item && address ? entryAt(address, item) : undefined),
);

/** What is entered for the item, and not with the service yet. */
export const heldFor =
  ({ id, address }: Entry) =>
  (state: RootState) =>
    heldForm(state, id, address.currentUser);

/** Whether a result of the item is being sent. Without a network it only waits. */
export const isSaving = (entry: Entry) => (state: RootState) =>
  state.network.isConnected && heldFor(entry)(state).isOnItsWay;

/** Keeps the user's changes until they are sent. */
export const changeEntry =
  (entry: Entry, inputs: CachedRow[]): AppThunk =>
  (dispatch, getState) => {
    const { id, item, address } = entry;
    const { sent } = heldFor(entry)(getState());
    const isReady = pendingResult(item, { inputs, entered: withRows(sent, inputs) }) !== undefined;
    dispatch(
      writeFormCache({
        id,
        writer: address.currentUser,
        value: inputs,
        before: valuesOf(item, inputs, sent),
        address: isReady ? address : undefined,
      }),
    );
  };

/**
 * If somebody has saved a set that was begun here and left, the saved values win. Otherwise they would complete the
 * begun ones, and whoever only looks at the item would send those.
 */
export const yieldToSaved =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const { inputs, before, sent } = heldFor(entry)(getState());
    if (!before) return;
    const isCurrent = isAsBefore(valuesOf(entry.item, inputs, sent), before);
    // Answers to questions are sent at once, and so never left.
    const isOutdated = (row: CachedRow, name: string) => row.setId !== undefined && !isCurrent(row, name);
    if (!inputs.some((row) => Object.keys(row).some((name) => isOutdated(row, name)))) return;
    const left = keepValues(inputs, (row, name) => !isOutdated(row, name));
    dispatch(changeEntry(entry, left));
  };

/** Saves a result of the item. `fullyCompleted` shows at once, until the service refuses the result. */
export const submitEntry =
  (entry: Entry, data: WorkoutItemResult, fullyCompleted?: boolean): AppThunk =>
  (dispatch, getState) => {
    // Results are made of what is entered, except that of "Complete".
    const inputs = 'complete' in data ? [] : heldFor(entry)(getState()).inputs;
    dispatch(
      enqueue('submitWorkoutItem', {
        ...entry.address,
        data,
        form: { id: entry.id, inputs, fullyCompleted },
        about: { [entry.id]: entry.item.title },
      }),
    );
    if (inputs.length) dispatch(changeEntry(entry, []));
  };

/** Saves pending changes, by the rule of the item's form. Call it before leaving an item. */
export const savePending =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const held = heldFor(entry)(getState());
    const data = held.refusal === undefined && pendingResult(entry.item, held);
    if (data) dispatch(submitEntry(entry, data));
  };
