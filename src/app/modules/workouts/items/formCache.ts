import { createSelector } from '@reduxjs/toolkit';

import { writersKey } from '@/store/drafts';
import { waitingOperationsOf } from '@/store/network';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';

import { writeFormCache } from '../actions';
import type { UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import type { BegunSets } from './begunSets';
import { isFormCacheComplete } from './isFormCacheComplete';
import { type CachedRow, itemRows, keepValues, sameRow, withRows } from './itemRows';

/** An item's key in the form cache. */
export const keyOfItem = (item: WorkoutItem, day: Pick<UserDay, 'dayBasedProgramId'>) =>
  (day.dayBasedProgramId === undefined ? item.assignedId : item.saveDataId) as number;

/** The key of what is entered for an item: user, item, and date or program. Every writer has his own there. */
export function formIdOn(day: UserDay, itemKey: number) {
  const { userId, date, dayBasedProgramId } = day;
  return `${userId}:${itemKey}:${dayBasedProgramId ? `program ${dayBasedProgramId}` : date}`;
}

/** Sent along with a save: which of the entered values it contains, and their key. */
export type SentForm = {
  id: string;
  inputs: CachedRow[];
  /** Missing if the save doesn't change it. */
  fullyCompleted?: boolean;
};

/** What is entered for an item and not yet saved. */
export type HeldForm = Partial<BegunSets> & {
  /** Not yet sent. */
  inputs: CachedRow[];
  /** On its way. */
  sent: CachedRow[];
  /** Both. */
  entered: CachedRow[];
  isOnItsWay: boolean;
  /** The user's last choice. Missing if the item's own value counts. */
  fullyCompleted?: boolean;
};

const NOTHING: HeldForm = { inputs: [], sent: [], entered: [], isOnItsWay: false };

/** What is being sent, by organisation and item. */
const sentForms = createSelector([waitingOperationsOf], (operations) => {
  const forms: Record<string, HeldForm> = {};
  for (const { args } of operations as { args: { currentUser: Member; form?: SentForm } }[]) {
    if (!args.form) continue;
    const { id, inputs, fullyCompleted } = args.form;
    const key = writersKey(args.currentUser, id);
    const before = forms[key];
    const sent = withRows(before?.sent ?? [], inputs);
    forms[key] = {
      inputs: [],
      sent,
      entered: sent,
      isOnItsWay: true,
      fullyCompleted: fullyCompleted ?? before?.fullyCompleted,
    };
  }
  return forms;
});

const heldAt: (state: RootState, key: string) => HeldForm = createSelector(
  [
    ({ begunSets }: RootState, key: string) => begunSets[key],
    (state: RootState, key: string) => sentForms(state)[key] ?? NOTHING,
  ],
  (begun, sent) => (begun ? { ...sent, ...begun, entered: withRows(sent.sent, begun.inputs) } : sent),
);

/** By its id. The signed-in user's own, in his organisation, unless another `writer` is given. */
export const heldForm = (state: RootState, id: string, writer: Partial<Member> = state.auth.data.currentUser) =>
  heldAt(state, writersKey(writer, id));

/** Whether an item shows as done: saved, or on its way to be. */
export const isItemCompleted = (item: WorkoutItem, { inputs, entered, fullyCompleted }: HeldForm) =>
  (!inputs.length && entered.length > 0 && isFormCacheComplete(item, itemRows(item, entered))) ||
  Boolean(fullyCompleted ?? item.fullyCompleted);

/** For an item of a day. */
export const heldOn = (day: UserDay, item: WorkoutItem) => (state: RootState) =>
  heldForm(state, formIdOn(day, keyOfItem(item, day)));

export const isCompletedOn = (day: UserDay, item: WorkoutItem) => (state: RootState) =>
  isItemCompleted(item, heldOn(day, item)(state));

/** Puts values back that the service has refused, unless they have changed since. */
export const takeBack =
  (writer: Member, { id, inputs: refused }: SentForm, refusal: string): AppThunk =>
  (dispatch, getState) => {
    const { inputs, entered, address } = heldForm(getState(), id, writer);
    const rows = keepValues(refused, (row, name) => sameRow(entered, row)?.[name] === row[name]);
    if (!rows.length) return;
    const how = inputs.length ? { address } : { refusal };
    dispatch(writeFormCache({ writer, id, value: withRows(rows, inputs), ...how }));
  };
