import { createSelector } from '@reduxjs/toolkit';

import { waitingOperationsOf } from '@/store/network';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { writeFormCache } from '../actions';
import type { UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import { isFormCacheComplete } from './isFormCacheComplete';
import { type CachedRow, itemRows, keepValues, sameRow, withRows } from './itemRows';

/** By this the form cache knows an item, on a date or on a day of a program. */
export const keyOfItem = (item: WorkoutItem, day: Pick<UserDay, 'dayBasedProgramId'>) =>
  (day.dayBasedProgramId === undefined ? item.assignedId : item.saveDataId) as number;

/** Where what is entered for an item is kept: by user, item, and date or program. */
export function cachePlaceOn(day: UserDay, itemKey: number) {
  const { userId, date, dayBasedProgramId } = day;
  return { id: `${userId}:${itemKey}:${dayBasedProgramId ? `program ${dayBasedProgramId}` : date}`, dayBasedProgramId };
}

/** Goes along with a save: which of the entered values it sends, and where they were held. */
export type SentForm = ReturnType<typeof cachePlaceOn> & {
  inputs: CachedRow[];
  /** Missing if the save doesn't change it. */
  fullyCompleted?: boolean;
};

/** What is entered for an item and not yet saved. */
export type HeldForm = {
  /** Not yet sent. */
  inputs: CachedRow[];
  /** All of it, also what is on its way. */
  entered: CachedRow[];
  isOnItsWay: boolean;
  /** As the user has set it last. Missing if the item's own value counts. */
  fullyCompleted?: boolean;
};

const NOTHING: HeldForm = { inputs: [], entered: [], isOnItsWay: false };

/** What is on its way, by item. */
const sentForms = createSelector([waitingOperationsOf], (operations) => {
  const forms: Record<string, HeldForm> = {};
  for (const { args } of operations as { args: { form?: SentForm } }[]) {
    if (!args.form) continue;
    const { id, inputs, fullyCompleted } = args.form;
    const before = forms[id];
    forms[id] = {
      inputs: [],
      entered: withRows(before?.entered ?? [], inputs),
      isOnItsWay: true,
      fullyCompleted: fullyCompleted ?? before?.fullyCompleted,
    };
  }
  return forms;
});

/** By the id of its place. */
export const heldForm: (state: RootState, id: string) => HeldForm = createSelector(
  [
    ({ workouts }: RootState, id: string) => workouts.data.forms[id]?.inputs,
    (state: RootState, id: string) => sentForms(state)[id] ?? NOTHING,
  ],
  (inputs, sent) => (inputs?.length ? { ...sent, inputs, entered: withRows(sent.entered, inputs) } : sent),
);

/** Whether an item shows as done: saved, or on its way to be. */
export const isItemCompleted = (item: WorkoutItem, { inputs, entered, fullyCompleted }: HeldForm) =>
  (!inputs.length && entered.length > 0 && isFormCacheComplete(item, itemRows(item, entered))) ||
  Boolean(fullyCompleted ?? item.fullyCompleted);

/** The same, by the day that the item is part of. */
export const isCompletedOn = (day: UserDay, item: WorkoutItem) => (state: RootState) =>
  isItemCompleted(item, heldForm(state, cachePlaceOn(day, keyOfItem(item, day)).id));

/** What the service has refused counts as entered again, but for what has changed since. */
export const takeBack =
  ({ id, inputs: refused, dayBasedProgramId }: SentForm): AppThunk =>
  (dispatch, getState) => {
    const { inputs, entered } = heldForm(getState(), id);
    const rows = keepValues(refused, (row, name) => sameRow(entered, row)?.[name] === row[name]);
    dispatch(writeFormCache({ id, value: withRows(rows, inputs), dayBasedProgramId }));
  };
