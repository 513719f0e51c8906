import { createSelector } from '@reduxjs/toolkit';

import {
  enteredAt,
  enteredIdAt,
  type ItemAddress,
  isAsBefore,
  keepValues,
  openItemAddress,
  setEntered,
  type ValueRow,
  valuesOf,
  type WorkoutItem,
  type WorkoutItemResult,
  withRows,
} from '@/modules/workouts';
import { enqueue } from '@/store/enqueue';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { pendingResult } from './pendingResult';

/** An item on its screen. Its keys (person, date or program, item) stay the same until its last save. */
export type OpenItem = {
  /** The key of what is entered. */
  id: string;
  item: WorkoutItem;
  address: ItemAddress;
};

export const asOpenItem = (address: ItemAddress, item: WorkoutItem): OpenItem => ({
  id: enteredIdAt(address),
  item,
  address,
});

/** The item that is open, if any. */
export const openItemOf: (state: RootState) => OpenItem | undefined = createSelector(
  [({ workouts }: RootState) => workouts.data.currentWorkoutItem, openItemAddress],
  (item, address) => (item && address ? asOpenItem(address, item) : undefined),
);

/** What is entered for the item, and not with the service yet. */
export const enteredFor =
  ({ id, address }: OpenItem) =>
  (state: RootState) =>
    enteredAt(state, id, address.currentUser);

/** Whether a result of the item is being sent. Without a network it only waits. */
export const isSaving = (openItem: OpenItem) => (state: RootState) =>
  state.network.isConnected && enteredFor(openItem)(state).isOnItsWay;

/** Keeps the user's changes until they are sent. */
export const changeEntered =
  (openItem: OpenItem, unsent: ValueRow[]): AppThunk =>
  (dispatch, getState) => {
    const { id, item, address } = openItem;
    const { sent } = enteredFor(openItem)(getState());
    const isReady = pendingResult(item, { unsent, rows: withRows(sent, unsent) }) !== undefined;
    dispatch(
      setEntered({
        id,
        writer: address.currentUser,
        unsent,
        before: valuesOf(item, unsent, sent),
        address: isReady ? address : undefined,
      }),
    );
  };

/**
 * If somebody has saved a set that was entered here in part and left, the saved values win. Otherwise they would complete
 * the entered ones, and whoever only looks at the item would send those.
 */
export const yieldToSaved =
  (openItem: OpenItem): AppThunk =>
  (dispatch, getState) => {
    const { unsent, before, sent } = enteredFor(openItem)(getState());
    if (!before) return;
    const isCurrent = isAsBefore(valuesOf(openItem.item, unsent, sent), before);
    // Answers to questions are sent at once, and so never left.
    const isOutdated = (row: ValueRow, name: string) => row.setId !== undefined && !isCurrent(row, name);
    if (!unsent.some((row) => Object.keys(row).some((name) => isOutdated(row, name)))) return;
    const left = keepValues(unsent, (row, name) => !isOutdated(row, name));
    dispatch(changeEntered(openItem, left));
  };

/** Saves a result of the item. `fullyCompleted` shows at once, until the service refuses the result. */
export const submitResult =
  (openItem: OpenItem, data: WorkoutItemResult, fullyCompleted?: boolean, before?: ValueRow[]): AppThunk =>
  (dispatch, getState) => {
    // Results are made of what is entered, except that of "Complete".
    const unsent = 'complete' in data ? [] : enteredFor(openItem)(getState()).unsent;
    dispatch(
      enqueue('submitWorkoutItem', {
        ...openItem.address,
        data,
        entered: { id: openItem.id, rows: unsent, before, fullyCompleted },
        about: { [openItem.id]: openItem.item.title },
      }),
    );
    if (unsent.length) dispatch(changeEntered(openItem, []));
  };

/** Saves pending changes, by the rule of the item's form. Call it before leaving an item. */
export const savePending =
  (openItem: OpenItem): AppThunk =>
  (dispatch, getState) => {
    const entered = enteredFor(openItem)(getState());
    const data = entered.refusal === undefined && pendingResult(openItem.item, entered);
    if (data) dispatch(submitResult(openItem, data));
  };
