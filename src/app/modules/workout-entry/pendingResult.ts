import type { Entered, WorkoutItem, WorkoutItemResult } from '@/modules/workouts';

import { type Form, formOf } from './formOf';
import { questionsResult } from './forms/questions/answers';
import { gridResult } from './grid/gridResult';

/** The result to send for the changes. Undefined while they are too few: then they stay on the phone. */
export type ResultRule = (
  item: WorkoutItem,
  entered: Pick<Entered, 'unsent' | 'rows'>,
) => WorkoutItemResult | undefined;

/** Forms that are missing here are only saved by their own button. */
const rules: Partial<Record<Form, ResultRule>> = { grid: gridResult, questions: questionsResult };

export const pendingResult: ResultRule = (item, entered) =>
  entered.unsent.length ? rules[formOf(item)]?.(item, entered) : undefined;
