import { createSelector } from '@reduxjs/toolkit';

import { writersKey } from '@/store/drafts';
import { waitingOperationsOf } from '@/store/network';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';
import type { Member } from '@/store/userPath';

import { setEntered } from '../actions';
import type { UserDay } from '../day/userDay';
import type { WorkoutItem } from '../types';
import type { KeptEntered } from './enteredReducer';
import { isFilled } from './isFilled';
import { itemRows, keepValues, sameRow, type ValueRow, withRows } from './itemRows';

/** The part of an item in the key of what is entered for it. */
export const keyOfItem = (item: WorkoutItem, day: Pick<UserDay, 'dayBasedProgramId'>) =>
  (day.dayBasedProgramId === undefined ? item.assignedId : item.saveDataId) as number;

/** The key of what is entered for an item: user, item, and date or program. Every writer has his own there. */
export function enteredIdOn(day: UserDay, itemKey: number) {
  const { userId, date, dayBasedProgramId } = day;
  return `${userId}:${itemKey}:${dayBasedProgramId ? `program ${dayBasedProgramId}` : date}`;
}

/** Sent along with a save: which of the entered values it contains, and their key. */
export type SentEntered = {
  id: string;
  rows: ValueRow[];
  /** What stood in place of suggestions that were confirmed. Anything newer there stays, as nobody has typed them. */
  before?: ValueRow[];
  /** Missing if the save doesn't change it. */
  fullyCompleted?: boolean;
};

/** What is entered for an item and not yet saved. */
export type Entered = Partial<KeptEntered> & {
  /** Not yet sent. */
  unsent: ValueRow[];
  /** On its way. */
  sent: ValueRow[];
  /** Both. */
  rows: ValueRow[];
  isOnItsWay: boolean;
  /** The user's last choice. Missing if the item's own value counts. */
  fullyCompleted?: boolean;
};

const NOTHING: Entered = { unsent: [], sent: [], rows: [], isOnItsWay: false };

/** What is being sent, by organisation and item. */
const onTheirWay = createSelector([waitingOperationsOf], (operations) => {
  const all: Record<string, Entered> = {};
  for (const { args } of operations as { args: { currentUser: Member; entered?: SentEntered } }[]) {
    if (!args.entered) continue;
    const { id, rows, fullyCompleted } = args.entered;
    const key = writersKey(args.currentUser, id);
    const before = all[key];
    const sent = withRows(before?.sent ?? [], rows);
    all[key] = {
      unsent: [],
      sent,
      rows: sent,
      isOnItsWay: true,
      fullyCompleted: fullyCompleted ?? before?.fullyCompleted,
    };
  }
  return all;
});

const enteredUnder: (state: RootState, key: string) => Entered = createSelector(
  [
    ({ entered }: RootState, key: string) => entered[key],
    (state: RootState, key: string) => onTheirWay(state)[key] ?? NOTHING,
  ],
  (kept, sent) => (kept ? { ...sent, ...kept, rows: withRows(sent.sent, kept.unsent) } : sent),
);

/** By its id. The signed-in user's own, in his organisation, unless another `writer` is given. */
export const enteredAt = (state: RootState, id: string, writer: Partial<Member> = state.auth.data.currentUser) =>
  enteredUnder(state, writersKey(writer, id));

/** Whether an item shows as done: saved, or on its way to be. */
export const isItemCompleted = (item: WorkoutItem, { unsent, rows, fullyCompleted }: Entered) =>
  (!unsent.length && rows.length > 0 && isFilled(item, itemRows(item, rows))) ||
  Boolean(fullyCompleted ?? item.fullyCompleted);

/** For an item of a day. */
export const enteredOn = (day: UserDay, item: WorkoutItem) => (state: RootState) =>
  enteredAt(state, enteredIdOn(day, keyOfItem(item, day)));

export const isCompletedOn = (day: UserDay, item: WorkoutItem) => (state: RootState) =>
  isItemCompleted(item, enteredOn(day, item)(state));

/** Puts values back that the service has refused, unless they have changed since. */
export const takeBack =
  (writer: Member, { id, rows: refused }: SentEntered, refusal: string): AppThunk =>
  (dispatch, getState) => {
    const { unsent, rows, address } = enteredAt(getState(), id, writer);
    const back = keepValues(refused, (row, name) => sameRow(rows, row)?.[name] === row[name]);
    if (!back.length) return;
    const how = unsent.length ? { address } : { refusal };
    dispatch(setEntered({ writer, id, unsent: withRows(back, unsent), ...how }));
  };
