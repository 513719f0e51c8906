import { wait } from '@/platform/wait';
import { enqueue } from '@/store/enqueue';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { setSavedSets } from '../actions';
import type { WorkoutItem } from '../types';
import { type Entered, enteredAt } from './entered';
import type { SavedSets } from './enteredReducer';
import {
  isAsBefore,
  itemRows,
  keepValues,
  sameRow,
  setsToSend,
  textIn,
  type ValueRow,
  valuesOf,
  withRows,
} from './itemRows';

/** Until the first look, and between later ones (ms). No save is on its way for longer than the second. */
const FIRST_LOOK = 10_000;
const NEXT_LOOK = 40_000;
/** After one that has failed, as long as numbers are still brought back (ms). */
const NEXT_TRY = 3000;
/** After this time (ms) all of it may be on purpose: a phone that was put away goes on only when it is taken out. */
const LATEST = 5 * 60_000;

const ageOf = ({ at }: SavedSets) => Date.now() - at;
/** A number that is set back later is a correction. */
const isEarly = (saved: SavedSets) => ageOf(saved) < 2 * FIRST_LOOK;

/**
 * What was saved of an item a moment ago, and was set back by a save from elsewhere, unless it was entered anew. If that
 * save has changed nothing else, it was meant so.
 */
export function lostSets({ saved, rows }: Entered, item: WorkoutItem): ValueRow[] {
  if (!saved || ageOf(saved) > LATEST) return [];
  const { args, before, seen } = saved;
  const now = itemRows(item, []);
  const changed = keepValues(
    withRows(now, seen),
    (row, name) => textIn(now, row, name) !== textIn(seen, row, name) && sameRow(rows, row)?.[name] === undefined,
  );
  const isSetBack = (row: ValueRow, name: string) =>
    textIn(args.entered.rows, row, name) !== '' && isAsBefore(now, before)(row, name);
  if (!keepValues(changed, (row, name) => !isSetBack(row, name)).length) return [];
  return keepValues(changed, (row, name) => isSetBack(row, name) && (isEarly(saved) || textIn(now, row, name) === ''));
}

/**
 * All sets of an item are sent together. If two people save it at the same moment, each also sends the other's sets as they
 * were before, and the later save wins. So for a while after a save this looks at its sets, and saves again what was lost.
 */
export const saveLostSets =
  ({ args, at }: SavedSets, look: Operation<WorkoutItem | undefined>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { currentUser: writer, entered } = args;
    const { id } = entered;
    const now = () => enteredAt(getState(), id, writer);
    // The last of several saves looks for all of them.
    const isWatched = () => now().saved?.at === at && getState().auth.data.currentUser.id === writer.id;
    let pause = FIRST_LOOK;
    while (isWatched()) {
      await wait(pause);
      const outcome = isWatched() ? await dispatch(look) : undefined;
      const { saved } = now();
      if (!saved || !isWatched()) return;
      const item = outcome?.status === 'done' ? outcome.result : undefined;
      pause = !item && isEarly(saved) ? NEXT_TRY : NEXT_LOOK;
      const lost = item ? lostSets(now(), item) : [];
      const isOver = lost.length > 0 || ageOf(saved) > (item ? NEXT_LOOK : LATEST);
      const seen = item ? itemRows(item, []) : saved.seen;
      dispatch(setSavedSets({ writer, id, saved: isOver ? undefined : { ...saved, seen } }));
      if (!item || !lost.length) continue;
      const again = { data: setsToSend(item, lost), entered: { ...entered, rows: lost }, isSavedAgain: true as const };
      dispatch(enqueue('submitWorkoutItem', { ...args, ...again }));
    }
  };

/** Notes what has just been saved of an item, how that was `before`, and all sets that were `sent`; and looks after them. */
export const watchSets =
  (
    args: SavedSets['args'],
    before: WorkoutItem,
    sent: ValueRow[],
    look: Operation<WorkoutItem | undefined>,
  ): AppThunk =>
  (dispatch, getState) => {
    const { currentUser: writer, entered } = args;
    const { id, rows } = entered;
    const earlier = enteredAt(getState(), id, writer).saved;
    const saved = {
      args: { ...args, entered: { ...entered, rows: withRows(earlier?.args.entered.rows ?? [], rows) } },
      before: withRows(earlier?.before ?? [], valuesOf(before, rows)),
      seen: sent,
      at: Date.now(),
    };
    dispatch(setSavedSets({ writer, id, saved }));
    void dispatch(saveLostSets(saved, look));
  };
