import { wait } from '@/platform/wait';
import { enqueue } from '@/store/enqueue';
import type { RunningOperations } from '@/store/runningOperations';
import type { AppThunk } from '@/store/serverOperation';

import type { SubmitWorkoutItemArgs } from '../operations';
import type { WorkoutItem } from '../types';
import { heldForm, type SentForm } from './formCache';
import { type CachedRow, itemRows, keepValues, sameRow, setsToSend, textIn, valuesOf, withRows } from './itemRows';

/** After this time (ms) a save that was sent at the same moment has arrived, even on a slow network. */
const SETTLED = 10_000;
/** After this time (ms) the old value may be a correction: a phone that was put away goes on only when it is taken out. */
const LATEST = 60_000;

/** What was saved of an item a moment ago, and what stood there before. */
type Saved = { inputs: CachedRow[]; before: CachedRow[] };
const lastSaves = new WeakMap<RunningOperations, Map<string, Saved>>();

/**
 * All sets of an item are sent together. If two people save it at the same moment, each also sends the other's sets as they
 * were before, and the later save wins. So a while after a save this looks at its sets, and saves again what is back at its
 * old value.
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
    const end = Date.now() + LATEST;
    await wait(SETTLED);
    // The last of several saves looks for all of them.
    if (saves.get(id) !== saved) return;
    saves.delete(id);
    if (Date.now() > end) return;
    const isSignedIn = () => getState().auth.data.currentUser.id === args.currentUser.id;
    const item = isSignedIn() ? await loadItem().catch(() => undefined) : undefined;
    if (!item || !isSignedIn()) return;
    const now = itemRows(item, []);
    const { entered } = heldForm(getState(), id, args.currentUser);
    const lost = keepValues(saved.inputs, (row, name) => {
      const text = textIn(now, row, name);
      const isOld = text === textIn(saved.before, row, name) && text !== String(row[name] ?? '');
      return isOld && sameRow(entered, row)?.[name] === undefined;
    });
    if (!lost.length) return;
    const form = { ...args.form, inputs: lost };
    const again = { ...args, data: setsToSend(item, lost), form, about: args.about ?? {}, isSavedAgain: true as const };
    dispatch(enqueue('submitWorkoutItem', again));
  };
