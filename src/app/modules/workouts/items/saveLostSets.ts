import { wait } from '@/platform/wait';
import { enqueue } from '@/store/enqueue';
import type { RunningOperations } from '@/store/runningOperations';
import type { AppThunk } from '@/store/serverOperation';

import type { SubmitWorkoutItemArgs } from '../operations';
import type { WorkoutItem } from '../types';
import { heldForm, type SentForm } from './formCache';
import {
  type CachedRow,
  isEmpty,
  itemRows,
  keepValues,
  sameRow,
  setsToSend,
  textIn,
  valuesOf,
  withRows,
} from './itemRows';

/** Until the first look, and between later ones (ms). No save is on its way for longer than the second. */
const FIRST_LOOK = 10_000;
const NEXT_LOOK = 40_000;
/** After this time (ms) what is empty may be so on purpose: a phone that was put away goes on only when it is taken out. */
const LATEST = 5 * 60_000;

/** What was saved of an item a moment ago, and what stood there before. */
type Saved = { inputs: CachedRow[]; before: CachedRow[] };
const lastSaves = new WeakMap<RunningOperations, Map<string, Saved>>();

/** What stands empty again, as before. An older number is a correction. */
function emptiedSets({ inputs, before }: Saved, item: WorkoutItem): CachedRow[] {
  const now = itemRows(item, []);
  return keepValues(
    inputs,
    (row, name) => !isEmpty(row[name]) && !textIn(before, row, name) && !textIn(now, row, name),
  );
}

/**
 * All sets of an item are sent together. If two people save it at the same moment, each also sends the other's sets as they
 * were before, and the later save wins. So for a while after a save this looks at its sets, and saves again what was lost.
 */
export const saveLostSets =
  (
    args: SubmitWorkoutItemArgs & { form: SentForm },
    before: WorkoutItem,
    loadItem: () => Promise<WorkoutItem | undefined>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState, { operations }) => {
    const { id, inputs } = args.form;
    const saves = lastSaves.get(operations) ?? new Map<string, Saved>();
    lastSaves.set(operations, saves);
    const earlier = saves.get(id) ?? { inputs: [], before: [] };
    const saved = {
      inputs: withRows(earlier.inputs, inputs),
      before: withRows(valuesOf(before, inputs), earlier.before),
    };
    saves.set(id, saved);

    const start = Date.now();
    // The last of several saves looks for all of them.
    const isOver = () =>
      saves.get(id) !== saved ||
      Date.now() - start > LATEST ||
      getState().auth.data.currentUser.id !== args.currentUser.id;
    for (let pause = FIRST_LOOK; !isOver(); pause = NEXT_LOOK) {
      await wait(pause);
      const isLast = Date.now() - start > NEXT_LOOK;
      const item = isOver() ? undefined : await loadItem().catch(() => undefined);
      if (!item || isOver()) continue;
      const { entered } = heldForm(getState(), id, args.currentUser);
      const lost = keepValues(emptiedSets(saved, item), (row, name) => sameRow(entered, row)?.[name] === undefined);
      if (lost.length) {
        const form = { ...args.form, inputs: lost };
        const again = { data: setsToSend(item, lost), form, about: args.about ?? {}, isSavedAgain: true as const };
        dispatch(enqueue('submitWorkoutItem', { ...args, ...again }));
      }
      if (lost.length || isLast) break;
    }
    if (saves.get(id) === saved) saves.delete(id);
  };
