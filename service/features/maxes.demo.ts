import dayjs from 'dayjs';
import utc from 'dayjs/plugin/utc';

import type { Day } from '@/shared/types';

import type { Person } from '../people';
import { demoExercises } from './exercises.demo';
import { maxOf } from './plannedItems.demo';
import { strengthOf } from './workouts.demo';

dayjs.extend(utc);

export type StoredMax = {
  id: number;
  exerciseId: number;
  day: Day;
  /** Weights in kilograms. */
  value: number;
  reps?: number;
  isCurrent: boolean;
};
/** `goals` by the exercise's id. */
export type Maxes = { history: StoredMax[]; goals: Map<number, number> };

const POUND = 0.45359237;
export const inUnit = (kilograms: number, unit: 'lbs' | 'kgs') =>
  Math.round((unit === 'lbs' ? kilograms / POUND : kilograms) * 100) / 100;
export const inKilograms = (weight: number, unit: 'lbs' | 'kgs') => (unit === 'lbs' ? weight * POUND : weight);

const exercises = new Map(demoExercises().map((exercise) => [exercise.name, exercise]));

/** Weights as the athlete reads them. The newest result, which comes first, is the current max. */
type Progress = { goal?: number; results: [daysAgo: number, value: number][] };

const [ANN, BEN] = [12, 13];

const annsProgress: Record<string, Progress> = {
  'Back Squat': {
    goal: 255,
    results: [
      [9, 205],
      [40, 200],
      [75, 195],
      [110, 190],
      [150, 185],
      [185, 180],
      [220, 170],
      [255, 175],
      [290, 170],
      [325, 160],
      [360, 160],
      [395, 155],
    ],
  },
  'Bench Press': {
    goal: 200,
    results: [
      [16, 120],
      [90, 115],
      [200, 105],
    ],
  },
  'Power Clean': {
    results: [
      [1, 140],
      [60, 135],
    ],
  },
  'Pull-Up': { goal: 50, results: [[25, 20]] },
  'Hip Thrust': { goal: 225, results: [[30, 245]] },
  '30 m Sprint': {
    goal: 4.3,
    results: [
      [5, 4.52],
      [48, 4.58],
      [130, 4.71],
    ],
  },
  '200 m Run': { results: [[33, 31.4]] },
  'Trunk Circuit': { goal: 60, results: [[12, 48]] },
  'Body Weight': {
    goal: 145,
    results: [
      [0, 143.5],
      [7, 143],
      [14, 142.5],
      [21, 143.5],
    ],
  },
  'Resting Heart Rate': { results: [[0, 54]] },
};

/** The others have tested what has a leaderboard: the last time some weeks ago, a few of them today. */
function othersProgress(person: Person): Record<string, Progress> {
  const { id, gender } = person;
  const last = (id % 15) * 4;
  const strength = strengthOf(person);
  const lifted = (name: string): Progress => {
    const best = maxOf(strength, name) + (id === BEN ? 0 : (id % 3) * 5);
    return {
      goal: best + 25,
      results: [
        [last, best],
        // Not everybody is at his best now.
        [last + 50, id % 4 ? best - 10 : best + 15],
        [last + 170, best - 25],
      ],
    };
  };
  const sprint = (gender === 1 ? 3.9 : 4.3) + ((id * 11) % 40) / 100;
  return {
    'Back Squat': lifted('Back Squat'),
    'Bench Press': lifted('Bench Press'),
    'Power Clean': lifted('Power Clean'),
    'Pull-Up': { results: id % 4 ? [] : [[last, 5 * (id % 9)]] },
    '30 m Sprint': {
      results: [
        [last, sprint],
        [last + 60, sprint + 0.08],
      ],
    },
  };
}

const progressOf = (person: Person) => {
  if (person.id === ANN) return annsProgress;
  return person.id === BEN || person.id > 100 ? othersProgress(person) : {};
};

export function demoMaxes(person: Person, today: Day): Maxes {
  const maxes: Maxes = { history: [], goals: new Map() };
  for (const [name, { goal, results }] of Object.entries(progressOf(person))) {
    const exercise = exercises.get(name);
    if (!exercise) throw new Error(`No exercise "${name}"`);
    const stored = (value: number) => (exercise.unit === 'weight' ? inKilograms(value, person.settings.weight) : value);
    if (goal) maxes.goals.set(exercise.id, stored(goal));
    for (const [index, [daysAgo, value]] of results.entries())
      maxes.history.push({
        id: person.id * 1000 + maxes.history.length + 1,
        exerciseId: exercise.id,
        day: dayjs.utc(today).subtract(daysAgo, 'day').format('YYYY-MM-DD'),
        value: stored(value),
        isCurrent: index === 0,
      });
  }
  return maxes;
}
