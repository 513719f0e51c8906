import type { ExerciseType } from './types';

/** The types that have maxes and rankings, as `Tabs`. */
export const exerciseTypes: { value: ExerciseType; label: string }[] = [
  { value: 'L', label: 'Lifts' },
  { value: 'R', label: 'SAQ+C' },
  { value: 'C', label: 'Circuits' },
];
