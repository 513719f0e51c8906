import type { WorkoutItem } from '../types';
import { isEmpty, type ValueRow } from './itemRows';

/** Whether the rows fill the whole item. */
export function isFilled({ formType, type, tableData = [] }: WorkoutItem, rows: ValueRow[]): boolean {
  if (rows.length === 0) return false;
  if (formType === 'Questions' || type === 'S') return rows.every(({ value }) => !isEmpty(value));
  const rowOfSet = new Map(rows.map((row) => [row.setId, row]));
  return tableData.every(({ setId, values }) =>
    values.every(({ readOnly, valueName }) => readOnly || !isEmpty(rowOfSet.get(setId)?.[valueName])),
  );
}
