import { readNumber } from '@/shared/typedNumber';
import type { Day } from '@/shared/types';

import type { MaxSubject } from './maxPaths';
import type { ExerciseDetails } from './types';

export type ResultColumn = ExerciseDetails['prDataFormat']['tableColumns'][number];

/** The typed texts, by column name. */
type TypedResult = Record<string, string>;

/** What the form holds, and the key of its draft. */
export type NewMaxForm = { typed: TypedResult; day: Day; isCurrent: boolean };
export const newMaxKey = ({ userId, exerciseId }: MaxSubject) => `max ${userId} ${exerciseId}`;

/** The form starts with the service's suggestions, of which 0 is none. */
export const suggestedResult = (columns: readonly ResultColumn[]): TypedResult =>
  Object.fromEntries(
    columns.map(({ valueName, placeholder }) => [valueName, Number(placeholder) === 0 ? '' : String(placeholder)]),
  );

/** The numbers to send. Undefined while one is missing. */
export function readResult(columns: readonly ResultColumn[], typed: TypedResult): Record<string, number> | undefined {
  const numbers = columns.map(({ valueName, valueType }) => {
    const number = readNumber(typed[valueName] ?? '');
    return [valueName, valueType === 'FLOAT' ? number : Math.trunc(number)] as const;
  });
  return numbers.some(([, number]) => Number.isNaN(number)) ? undefined : Object.fromEntries(numbers);
}
