import type { WorkoutItem, WorkoutSet } from '@/modules/workouts/types';
import type { Day } from '@/shared/types';

export type WorkoutPlan = {
  userId: number;
  /** A calendar day; else it is the day of a program. */
  date?: Day;
  programId?: number;
  trueDayNum?: number;
  title: string;
  items: WorkoutItem[];
};

const lift = (id: number, title: string, weights: number[], reps: number): WorkoutItem => ({
  id,
  type: 'L',
  formType: 'Table',
  typeDescription: 'Lift',
  icon: 'lift',
  title,
  fullyCompleted: false,
  tableHeaders: [{ valueDescription: 'WEIGHT' }, { valueDescription: 'REPS' }],
  tableData: weights.map(
    (weight, index): WorkoutSet => ({
      setId: index + 1,
      isActiveSet: index === 0,
      restInSeconds: 90,
      values: [
        { valueName: 'primary1', valueType: 'FLOAT', value: null, placeholder: weight },
        { valueName: 'reps', valueType: 'INTEGER', value: null, placeholder: reps },
      ],
    }),
  ),
  requiredValuesForAutosave: ['primary1', 'reps'],
  unsavedSuggestedValuesRemaining: true,
});

export const demoWorkouts = (today: Day): WorkoutPlan[] => [
  {
    userId: 12,
    date: today,
    title: 'Strength',
    items: [
      { ...lift(1001, 'Back Squat', [135, 155, 175], 5), assignedId: 1001 },
      { ...lift(1002, 'Bench Press', [95, 105, 115], 5), assignedId: 1002 },
      { ...lift(1003, 'Sled Push', [90, 90], 1), assignedId: 1003, completionCheckbox: true },
    ],
  },
  {
    userId: 12,
    programId: 1,
    trueDayNum: 1,
    title: 'Day 1',
    items: [{ ...lift(2001, 'Front Squat', [95, 105, 115], 5), saveDataId: 2001 }],
  },
];
