import type { HeldForm, WorkoutItem, WorkoutItemResult } from '@/modules/workouts';

import { type Form, formOf } from './formOf';
import { questionsResult } from './forms/questions/answers';
import { gridResult } from './grid/gridResult';

/** What a save sends of the changes. Nothing, while they are too few to be saved: then they stay on the phone. */
export type ResultRule = (item: WorkoutItem, held: HeldForm) => WorkoutItemResult | undefined;

/** A form that is missing here is saved by its own button only. */
const rules: Partial<Record<Form, ResultRule>> = { grid: gridResult, questions: questionsResult };

export const pendingResult: ResultRule = (item, held) =>
  held.inputs.length ? rules[formOf(item)]?.(item, held) : undefined;
