import type { CachedRow, WorkoutItem, WorkoutSet, WorkoutSetValue } from '@/modules/workouts';
import { isNumber } from '@/shared/isNumber';
import { typedInto } from '@/shared/typedNumber';

import { perItem } from '../perItem';

/** What is entered for the sets, one row each; a field for every value, named by its `valueName`. */
type Rows = readonly CachedRow[];

export const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

const rowOf = (rows: Rows, setId: number) => rows.find((row) => row.setId === setId);

const rowsOfItem = perItem((item): Rows => fill(item, [], ({ value }) => value));

/** The rows that show: those that the phone holds, else the item's own. */
export const rowsOf = (item: WorkoutItem, held: Rows | undefined) => (held?.length ? held : rowsOfItem(item));

export const textAt = (rows: Rows, setId: number, valueName: string) => {
  const value = rowOf(rows, setId)?.[valueName];
  return isEmpty(value) ? '' : String(value);
};

/** Puts a value into every field that is still empty and has one. */
function fill(item: WorkoutItem, rows: Rows, valueFor: (value: WorkoutSetValue, all: WorkoutSetValue[]) => unknown) {
  const filled = [...rows];
  for (const { setId, values } of item.tableData ?? []) {
    const row = rowOf(rows, setId);
    const added = values
      .filter(({ readOnly, valueName }) => !readOnly && isEmpty(row?.[valueName]))
      .map((value) => [value.valueName, valueFor(value, values)] as const)
      .filter(([, value]) => !isEmpty(value));
    if (!added.length) continue;
    const place = row ? rows.indexOf(row) : filled.length;
    filled[place] = { ...(row ?? { setId }), ...Object.fromEntries(added) } as CachedRow;
  }
  return filled;
}

const isPositive = ({ placeholder }: WorkoutSetValue) => Number(placeholder) > 0 && isNumber(placeholder);
const MAIN_VALUES = ['primary1', 'primary2', 'reps'];

/** The rows with the suggestions where nothing was entered. A zero counts only beside a main value that is none. */
export const withSuggestions = (item: WorkoutItem, rows: Rows): CachedRow[] =>
  fill(item, rows, (value, values) => {
    const isZero = value.placeholder !== null && Number.parseInt(String(value.placeholder), 10) === 0;
    const isMeant = values.some((other) => MAIN_VALUES.includes(other.valueName) && isPositive(other));
    return isPositive(value) || (isZero && isMeant) ? value.placeholder : undefined;
  });

/** The rows after a key press. */
export function withText(rows: Rows, setId: number, value: WorkoutSetValue, typed: string): CachedRow[] {
  const text = typedInto(value, typed);
  const row = rowOf(rows, setId);
  const { [value.valueName]: _, ...others } = row ?? { setId };
  const changed: CachedRow = text === '' ? others : { ...others, [value.valueName]: text };
  return row ? rows.map((other) => (other === row ? changed : other)) : [...rows, changed];
}

/** The values that a set needs before it counts: those that a save requires, else all. */
const neededNames = ({ requiredValuesForAutosave: required }: WorkoutItem, { values }: WorkoutSet) =>
  required?.length ? required : values.filter(({ readOnly }) => !readOnly).map(({ valueName }) => valueName);

/** The set to do next: the service's, until that is done here; then the first that is not. */
export function nextSet(item: WorkoutItem, rows: Rows): number | undefined {
  const sets = item.tableData ?? [];
  const isOpen = (set: WorkoutSet) => neededNames(item, set).some((name) => isEmpty(rowOf(rows, set.setId)?.[name]));
  const active = sets.find(({ isActiveSet }) => isActiveSet);
  return active && (isOpen(active) ? active : sets.find(isOpen))?.setId;
}

/** What the quick weights above the keyboard start from: the suggestion, else the load of the set before. */
export function lastSetWeight({ tableData = [] }: WorkoutItem, rows: Rows, setId: number): string {
  const load = tableData.find((set) => set.setId === setId)?.values.find(({ valueName }) => valueName === 'primary1');
  if (!isEmpty(load?.placeholder)) return String(load?.placeholder);
  return textAt(rows, setId - 1, 'primary1') || textAt(rows, setId, 'primary1');
}
