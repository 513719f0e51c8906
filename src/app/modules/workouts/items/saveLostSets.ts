import { wait } from '@/platform/wait';
import { enqueue } from '@/store/enqueue';
import type { AppThunk, Operation } from '@/store/serverOperation';

import { setSavedSets } from '../actions';
import type { WorkoutItem } from '../types';
import { enteredAt } from './entered';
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
/** After this time (ms) all of it may be on purpose: a phone that was put away goes on only when it is taken out. */
const LATEST = 5 * 60_000;

/** What a save from elsewhere has set back, unless it was `entered` anew. If it has changed nothing else, it was meant so. */
function lostSets({ args, before, at }: SavedSets, seen: ValueRow[], now: ValueRow[], entered: ValueRow[]): ValueRow[] {
  const isSetBack = (row: ValueRow, name: string) =>
    textIn(args.entered.rows, row, name) !== '' && isAsBefore(now, before)(row, name);
  const changed = keepValues(withRows(now, seen), (row, name) => textIn(now, row, name) !== textIn(seen, row, name));
  if (!keepValues(changed, (row, name) => !isSetBack(row, name)).length) return [];
  // A number that was set back later than that is a correction.
  const isEarly = Date.now() - at < 2 * FIRST_LOOK;
  const isLost = (row: ValueRow, name: string) => isSetBack(row, name) && (isEarly || textIn(now, row, name) === '');
  return keepValues(changed, (row, name) => isLost(row, name) && sameRow(entered, row)?.[name] === undefined);
}

/** Notes what has just been saved of an item, with what was saved of it a moment before. */
export const noteSavedSets =
  (args: SavedSets['args'], item: WorkoutItem): AppThunk<SavedSets> =>
  (dispatch, getState) => {
    const { currentUser: writer, entered } = args;
    const { id, rows } = entered;
    const earlier = enteredAt(getState(), id, writer).saved;
    const saved = {
      args: { ...args, entered: { ...entered, rows: withRows(earlier?.args.entered.rows ?? [], rows) } },
      before: withRows(earlier?.before ?? itemRows(item, []), valuesOf(item, rows)),
      at: Date.now(),
    };
    dispatch(setSavedSets({ writer, id, saved }));
    return saved;
  };

/**
 * All sets of an item are sent together. If two people save it at the same moment, each also sends the other's sets as they
 * were before, and the later save wins. So for a while after a save this looks at its sets, and saves again what was lost.
 */
export const saveLostSets =
  (saved: SavedSets, look: Operation<WorkoutItem | undefined>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { args, at } = saved;
    const { currentUser: writer, entered } = args;
    const now = () => enteredAt(getState(), entered.id, writer);
    // The last of several saves looks for all of them.
    const isWatched = () => now().saved === saved && getState().auth.data.currentUser.id === writer.id;
    let seen = withRows(saved.before, entered.rows);
    for (let pause = FIRST_LOOK; isWatched(); pause = NEXT_LOOK) {
      await wait(pause);
      const age = Date.now() - at;
      const outcome = isWatched() && age < LATEST ? await dispatch(look) : undefined;
      const item = outcome?.status === 'done' ? outcome.result : undefined;
      if (!isWatched()) return;
      if (!item && age < LATEST) continue;
      const found = item ? itemRows(item, []) : seen;
      const lost = lostSets(saved, seen, found, now().rows);
      seen = found;
      if (item && lost.length) {
        const again = {
          data: setsToSend(item, lost),
          entered: { ...entered, rows: lost },
          isSavedAgain: true as const,
        };
        dispatch(enqueue('submitWorkoutItem', { ...args, ...again }));
      }
      if (lost.length || age > NEXT_LOOK) dispatch(setSavedSets({ writer, id: entered.id }));
    }
  };
