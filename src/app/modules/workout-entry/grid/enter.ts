import {
  itemRows,
  keepValues,
  sameRow,
  setsToSend,
  valuesOf,
  type WorkoutSetValue,
  withRows,
} from '@/modules/workouts';
import { typedInto } from '@/shared/typedNumber';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntered, enteredFor, type OpenItem, submitResult } from '../openItem';
import { suggestionsFor } from './rows';

export const shownRows = (openItem: OpenItem) => (state: RootState) =>
  itemRows(openItem.item, enteredFor(openItem)(state).rows);

const textOf = (value: unknown) => String(value ?? '');

/** The text of one cell. Builds no rows, as every key press asks all cells. */
export const shownText =
  (openItem: OpenItem, setId: number, { valueName, value }: WorkoutSetValue) =>
  (state: RootState) =>
    textOf(sameRow(enteredFor(openItem)(state).rows, { setId })?.[valueName] ?? value);

/** Enters a text into a cell. */
export const enterText =
  (openItem: OpenItem, setId: number, value: WorkoutSetValue, typed: string): AppThunk =>
  (dispatch, getState) => {
    const { unsent, isOnItsWay } = enteredFor(openItem)(getState());
    const { valueName } = value;
    const text = typedInto(value, typed);
    const isAsSaved = !isOnItsWay && text === textOf(value.value);
    const rows = isAsSaved
      ? keepValues(unsent, (row, name) => row.setId !== setId || name !== valueName)
      : withRows(unsent, [{ setId, [valueName]: text }]);
    dispatch(changeEntered(openItem, rows));
  };

/** "Confirm": takes the suggestions as done where nothing else was entered. */
export const confirmSuggestions =
  (openItem: OpenItem): AppThunk =>
  (dispatch, getState) => {
    const { unsent, sent, isOnItsWay } = enteredFor(openItem)(getState());
    const suggestions = suggestionsFor(openItem.item, shownRows(openItem)(getState()));
    // On a second press everything is already being sent.
    if (isOnItsWay && !suggestions.length && !unsent.length) return;
    dispatch(changeEntered(openItem, withRows(unsent, suggestions)));
    const sets = setsToSend(openItem.item, enteredFor(openItem)(getState()).rows);
    dispatch(submitResult(openItem, sets, undefined, valuesOf(openItem.item, suggestions, sent)));
  };
