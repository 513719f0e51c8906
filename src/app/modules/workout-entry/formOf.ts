import type { WorkoutItem } from '@/modules/workouts';

/** The forms of the item screen. */
export type Form =
  | 'break'
  | 'questions'
  | 'tag'
  | 'text'
  | 'health'
  | 'progression'
  | 'timer'
  | 'video'
  /** Sets and reps: every item that has no form of its own. */
  | 'grid';

const byFormType: Record<string, Form> = { Questions: 'questions', TagSelect: 'tag', TextOnly: 'text' };
const byType: Record<string, Form> = { H: 'health', P: 'progression', RT: 'timer', V: 'video' };

export function formOf({ type, formType }: WorkoutItem): Form {
  if (type === 'BR') return 'break';
  if (type === 'S') return 'questions';
  return byFormType[formType] ?? byType[type] ?? 'grid';
}
