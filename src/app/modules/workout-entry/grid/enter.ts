import { itemRows, keepValues, sameRow, setsToSend, type WorkoutSetValue, withRows } from '@/modules/workouts';
import { typedInto } from '@/shared/typedNumber';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntry, type Entry, heldFor, submitEntry } from '../entry';
import { suggestionsFor } from './rows';

export const shownRows = (entry: Entry) => (state: RootState) => itemRows(entry.item, heldFor(entry)(state).entered);

const textOf = (value: unknown) => String(value ?? '');

/** The text of one cell. Builds no rows, as every key press asks all cells. */
export const shownText =
  (entry: Entry, setId: number, { valueName, value }: WorkoutSetValue) =>
  (state: RootState) =>
    textOf(sameRow(heldFor(entry)(state).entered, { setId })?.[valueName] ?? value);

/** Enters a text into a cell. */
export const enterText =
  (entry: Entry, setId: number, value: WorkoutSetValue, typed: string): AppThunk =>
  (dispatch, getState) => {
    const { inputs, isOnItsWay } = heldFor(entry)(getState());
    const { valueName } = value;
    const text = typedInto(value, typed);
    const isAsSaved = !isOnItsWay && text === textOf(value.value);
    const rows = isAsSaved
      ? keepValues(inputs, (row, name) => row.setId !== setId || name !== valueName)
      : withRows(inputs, [{ setId, [valueName]: text }]);
    dispatch(changeEntry(entry, rows));
  };

/** "Confirm": takes the suggestions as done where nothing else was entered. */
export const confirmSuggestions =
  (entry: Entry): AppThunk =>
  (dispatch, getState) => {
    const { inputs, isOnItsWay } = heldFor(entry)(getState());
    const suggestions = suggestionsFor(entry.item, shownRows(entry)(getState()));
    // On a second press everything is already being sent.
    if (isOnItsWay && !suggestions.length && !inputs.length) return;
    dispatch(changeEntry(entry, withRows(inputs, suggestions)));
    dispatch(submitEntry(entry, setsToSend(entry.item, heldFor(entry)(getState()).entered)));
  };
