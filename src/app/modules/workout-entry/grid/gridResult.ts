import type { CachedRow, WorkoutItem, WorkoutItemResult } from '@/modules/workouts';

import { isNumeric, isUnfinished } from '@/shared/typedNumber';

import type { ResultRule } from '../pendingResult';
import { isEmpty } from './rows';

/** What of the rows can be sent: a number column may still hold a mere decimal sign. */
export function sentRows({ tableData = [] }: WorkoutItem, rows: readonly CachedRow[]) {
  const numbers = new Set(tableData.flatMap(({ values }) => values.filter(isNumeric).map((value) => value.valueName)));
  return rows.map((row) =>
    Object.fromEntries(Object.entries(row).filter(([name, text]) => !numbers.has(name) || !isUnfinished(String(text)))),
  ) as CachedRow[] & WorkoutItemResult;
}

/** All rows, as soon as one of the changed sets has its required values. */
export const gridResult: ResultRule = (item, { inputs = [], changed = [] }) => {
  const rows = sentRows(item, inputs);
  const isReady = ({ setId, ...values }: CachedRow) =>
    changed.includes(setId as number) && (item.requiredValuesForAutosave ?? []).every((name) => !isEmpty(values[name]));
  return rows.some(isReady) ? rows : undefined;
};
