import type { WorkoutItem } from '../types';

/** What the user has entered and the phone still holds: a row for each set, or an answer for each question. */
export type CachedRow = Record<string, string | number | boolean | null | undefined>;

const isFilled = (value: unknown) => value !== undefined && value !== null && value !== '';

/** Whether the held entries fill the whole item. */
export function isFormCacheComplete({ formType, type, tableData = [] }: WorkoutItem, rows: CachedRow[]): boolean {
  if (rows.length === 0) return false;
  if (formType === 'Questions' || type === 'S') return rows.every(({ value }) => isFilled(value));
  const rowOfSet = new Map(rows.map((row) => [row.setId, row]));
  return tableData.every(({ setId, values }) =>
    values.every(({ readOnly, valueName }) => readOnly || isFilled(rowOfSet.get(setId)?.[valueName])),
  );
}
