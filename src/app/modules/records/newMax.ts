import type { ExerciseDetails } from '@/modules/workouts';
import { readNumber } from '@/shared/typedNumber';

export type ResultColumn = ExerciseDetails['prDataFormat']['tableColumns'][number];

/** As typed, by the name of the column. */
export type TypedResult = Record<string, string>;

/** What the service suggests stands in the form from the start. */
export const suggestedResult = (columns: readonly ResultColumn[]): TypedResult =>
  Object.fromEntries(columns.map(({ valueName, placeholder }) => [valueName, placeholder ? String(placeholder) : '']));

/** The numbers to send. Undefined while one is missing. */
export function readResult(columns: readonly ResultColumn[], typed: TypedResult): Record<string, number> | undefined {
  const numbers = columns.map(({ valueName, valueType }) => {
    const number = readNumber(typed[valueName] ?? '');
    return [valueName, valueType === 'FLOAT' ? number : Math.trunc(number)] as const;
  });
  return numbers.some(([, number]) => Number.isNaN(number)) ? undefined : Object.fromEntries(numbers);
}
