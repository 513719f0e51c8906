import {
  isEmpty,
  sameRow,
  type ValueRow,
  type WorkoutItem,
  type WorkoutSet,
  type WorkoutSetValue,
} from '@/modules/workouts';

import { isNumber } from '../isNumber';

type Rows = readonly ValueRow[];

const isPositive = ({ placeholder }: WorkoutSetValue) => Number(placeholder) > 0 && isNumber(placeholder);
const MAIN_VALUES = ['primary1', 'primary2', 'reps'];

/** A value's suggestion. A zero counts only beside a main value above zero. */
function suggestionOf({ placeholder, ...value }: WorkoutSetValue, { values }: WorkoutSet) {
  const isZero = placeholder !== null && Number.parseInt(String(placeholder), 10) === 0;
  const isMeant = values.some((other) => MAIN_VALUES.includes(other.valueName) && isPositive(other));
  return isPositive({ placeholder, ...value }) || (isZero && isMeant) ? placeholder : undefined;
}

/** The suggestions for the empty cells of the rows. */
export const suggestionsFor = ({ tableData = [] }: WorkoutItem, rows: Rows): ValueRow[] =>
  tableData.flatMap((set) => {
    const row = sameRow(rows, { setId: set.setId });
    const added = set.values
      .filter(({ readOnly, valueName }) => !readOnly && isEmpty(row?.[valueName]))
      .map((value) => [value.valueName, suggestionOf(value, set)])
      .filter(([, suggestion]) => !isEmpty(suggestion));
    return added.length ? { setId: set.setId, ...Object.fromEntries(added) } : [];
  });

/** The values without which a set doesn't count: those that a save requires, or all. */
const neededNames = ({ requiredValuesForAutosave: required }: WorkoutItem, { values }: WorkoutSet) =>
  required?.length ? required : values.filter(({ readOnly }) => !readOnly).map(({ valueName }) => valueName);

/** The next set: the service's choice, and once that is done here, the first that isn't. */
export function nextSet(item: WorkoutItem, rows: Rows): number | undefined {
  const sets = item.tableData ?? [];
  const isOpen = (set: WorkoutSet) =>
    neededNames(item, set).some((name) => isEmpty(sameRow(rows, { setId: set.setId })?.[name]));
  const active = sets.find(({ isActiveSet }) => isActiveSet);
  return active && (isOpen(active) ? active : sets.find(isOpen))?.setId;
}

/** The weight from which the quick weights start: the suggestion, or the previous set's load. */
export function lastSetWeight({ tableData = [] }: WorkoutItem, rows: Rows, setId: number): string {
  const load = tableData.find((set) => set.setId === setId)?.values.find(({ valueName }) => valueName === 'primary1');
  const typed = [setId - 1, setId].map((id) => sameRow(rows, { setId: id })?.primary1);
  return String([load?.placeholder, ...typed].find((weight) => !isEmpty(weight)) ?? '');
}
