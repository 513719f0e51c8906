import type { WorkoutSetValue } from '@/modules/workouts';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntry, type Entry, heldFor, submitEntry } from '../entry';
import { sentRows } from './gridResult';
import { rowsOf, withSuggestions, withText } from './rows';

export const shownRows = (entry: Entry) => (state: RootState) => rowsOf(entry.item, heldFor(entry)(state).inputs);

/** A key press in a cell. */
export const enterText =
  (entry: Entry, setId: number, value: WorkoutSetValue, text: string): AppThunk =>
  (dispatch, getState) => {
    dispatch(changeEntry(entry, withText(shownRows(entry)(getState()), setId, value, text), setId));
  };

/** "Confirm": the suggestions count as done where nothing else was entered. */
export const confirmSuggestions =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const before = shownRows(entry)(getState());
    const rows = withSuggestions(entry.item, before);
    const filled = rows.filter((row) => !before.includes(row)).map(({ setId }) => setId as number);
    const { changed, saves } = heldFor(entry)(getState());
    // All of it is on its way: a second press.
    if (saves && !filled.length && !changed?.length) return;
    dispatch(changeEntry(entry, rows, filled));
    dispatch(submitEntry(entry, sentRows(entry.item, rows)));
  };
