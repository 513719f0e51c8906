import type { WorkoutQuestion, WorkoutSet, WorkoutSetValue } from '@/modules/workouts/types';

import { listed } from './exercises';
import { demoExercises } from './exercises.demo';
import type { Training } from './training';
import type { PlannedItem } from './workoutForms';

/** A planned item before it gets its number. */
export type NewItem = Omit<PlannedItem, 'id' | 'sessionBreakItems'> & { sessionBreakItems?: NewItem[] };

type More = Partial<NewItem>;

/** The items are numbered in reading order, so that they keep their ids from one reset to the next. */
export function training(title: string | null, items: NewItem[], firstId: number): Training {
  let id = firstId;
  const number = ({ sessionBreakItems, ...item }: NewItem): PlannedItem => {
    const own = { ...item, id: id++ };
    return {
      ...own,
      ...(item.completionRequired && { completionId: own.id }),
      ...(sessionBreakItems && { sessionBreakItems: sessionBreakItems.map(number) }),
    };
  };
  return { itemKey: 'assignedId', title, items: items.map(number), results: new Map(), savedAt: [], newRecords: [] };
}

const exercises = new Map(demoExercises().map((exercise) => [exercise.name, listed(exercise)]));

export function exerciseNamed(name: string) {
  const exercise = exercises.get(name);
  if (!exercise) throw new Error(`No exercise "${name}"`);
  return exercise;
}

/** What an athlete can lift, from which all suggested loads follow. */
export type Strength = { unit: 'lbs' | 'kgs'; squat: number };

const shareOfSquat: Record<string, number> = {
  'Back Squat': 1,
  'Front Squat': 0.8,
  'Goblet Squat': 0.35,
  'Bench Press': 0.58,
  'Push Press': 0.5,
  'Power Clean': 0.68,
  'Romanian Deadlift': 0.9,
  'Hip Thrust': 1.2,
  'Half-Kneeling Single-Arm Landmine Row': 0.28,
  'Bulgarian Split Squat': 0.3,
  'Reverse Lunge': 0.3,
  'Step-Up': 0.3,
  'Sled Sprint': 0.25,
};

/** Rounds a load to what can be made up with plates. */
export const rounded = (load: number, { unit }: Pick<Strength, 'unit'>) => {
  const step = unit === 'kgs' ? 2.5 : 5;
  return Math.round(load / step) * step;
};

export const maxOf = (strength: Strength, name: string) =>
  rounded(strength.squat * (shareOfSquat[name] ?? 0), strength);

type Column = { title: string; name: string; type: 'FLOAT' | 'INTEGER' | 'TEXT' };
type Cell = string | number | null;

const WEIGHT: Column = { title: 'WEIGHT', name: 'primary1', type: 'FLOAT' };
const REPS: Column = { title: 'REPS', name: 'reps', type: 'INTEGER' };
const SECONDS: Column = { title: 'SECONDS', name: 'primary1', type: 'FLOAT' };

const suggested = ({ name, type }: Column, placeholder: Cell): WorkoutSetValue => ({
  valueName: name,
  valueType: type,
  value: null,
  placeholder,
});

const grid = (columns: Column[], rows: Cell[][], set: Omit<Partial<WorkoutSet>, 'values'> = {}) => ({
  tableHeaders: columns.map(({ title }) => ({ valueDescription: title })),
  tableData: rows.map((row, index) => ({
    setId: index + 1,
    ...set,
    values: columns.map((column, place) => suggested(column, row[place] ?? null)),
  })),
  requiredValuesForAutosave: columns.filter(({ type }) => type !== 'TEXT').map(({ name }) => name),
});

const ofExercise = (name: string) => ({
  title: name,
  exercise: exerciseNamed(name),
  historyEnabled: true,
  optOutEnabled: true,
  substitutionEnabled: true,
  journalEntriesEnabled: true,
});

const lifting = { type: 'L', formType: 'Table', typeDescription: 'Lift', icon: 'lift' };
const conditioning = { type: 'R', formType: 'Table', typeDescription: 'Speed and Conditioning', icon: 'steps' };

/** Sets as percentages of the max: `[[70, 5], [75, 3]]` are five reps at 70 % and three at 75 %. */
export function lift(
  strength: Strength,
  name: string,
  sets: [number, number][],
  rest: number,
  more: More = {},
): NewItem {
  const max = maxOf(strength, name);
  const rows = sets.map(([percentage, reps]) => [rounded((max * percentage) / 100, strength), reps]);
  const table = grid([WEIGHT, REPS], rows, { restInSeconds: rest });
  return {
    ...lifting,
    ...ofExercise(name),
    subTitle: `${sets.length} sets, up to ${Math.max(...sets.map(([percentage]) => percentage))}%`,
    workingMax: { value: `${max} ${strength.unit}` },
    ...table,
    tableData: table.tableData.map((set, index) => ({ ...set, percentage: sets[index]?.[0] })),
    ...more,
  };
}

/** The same load in each set, by feel and not by a percentage. */
export const accessory = (strength: Strength, name: string, sets: number, reps: number, more: More = {}): NewItem => ({
  ...lifting,
  ...ofExercise(name),
  subTitle: `${sets} × ${reps}`,
  ...grid([WEIGHT, REPS], Array(sets).fill([rounded(maxOf(strength, name) * 0.7, strength), reps]), {
    restInSeconds: 75,
  }),
  ...more,
});

export const bodyweight = (name: string, reps: number[], more: More = {}): NewItem => ({
  ...lifting,
  ...ofExercise(name),
  subTitle: `${reps.length} sets`,
  ...grid(
    [REPS],
    reps.map((count) => [count]),
    { restInSeconds: 90 },
  ),
  ...more,
});

export const runs = (name: string, seconds: number[], rest: number, more: More = {}): NewItem => ({
  ...conditioning,
  ...ofExercise(name),
  subTitle: `${seconds.length} runs`,
  ...grid(
    [SECONDS],
    seconds.map((time) => [time]),
    { restInSeconds: rest },
  ),
  ...more,
});

/** Rounds with the number of reps, and a word on how each one felt. */
export const circuit = (name: string, rounds: number, reps: number, more: More = {}): NewItem => ({
  type: 'C',
  formType: 'Table',
  typeDescription: 'Circuit',
  icon: 'muscle',
  ...ofExercise(name),
  subTitle: `${rounds} rounds`,
  ...grid([REPS, { title: 'FEEL', name: 'feel', type: 'TEXT' }], Array(rounds).fill([reps, null]), {
    restInSeconds: 60,
  }),
  ...more,
});

/** Done or not done: nothing to write down. */
export const tickOff = (name: string, task: string, more: More = {}): NewItem => ({
  ...lifting,
  ...ofExercise(name),
  subTitle: task,
  additionalInformation: task,
  completionCheckbox: true,
  tableHeaders: [],
  tableData: [],
  requiredValuesForAutosave: [],
  ...more,
});

export const note = (title: string, text: string, more: More = {}): NewItem => ({
  type: 'N',
  formType: 'TextOnly',
  typeDescription: 'Note',
  icon: 'clipboard',
  title,
  text,
  ...more,
});

export const warmUp = (text: string): NewItem => note('Warm-Up', text, { typeDescription: 'Warm-Up', icon: 'warmup' });

export const health = (name: string, last: string | null, unit: string): NewItem => ({
  type: 'H',
  formType: 'Table',
  typeDescription: 'Health',
  icon: 'heart',
  title: name,
  subTitle: `In ${unit}`,
  exercise: exerciseNamed(name),
  journalEntriesEnabled: true,
  workingMax: { value: last },
  ...grid([{ title: unit.toUpperCase(), name: 'primary1', type: 'FLOAT' }], [[last]]),
});

export const session = (title: string, isOpen: boolean, items: NewItem[], more: More = {}): NewItem => ({
  type: 'BR',
  formType: 'SessionBreak',
  typeDescription: 'SESSION_BREAK',
  icon: 'break',
  title,
  showSessionBreakItems: isOpen ? 1 : 0,
  sessionBreakItems: items,
  ...more,
});

export const questionnaire = (title: string, questions: WorkoutQuestion[], more: More = {}): NewItem => ({
  type: 'S',
  formType: 'Questions',
  typeDescription: 'Questionnaire',
  icon: 'list',
  title,
  subTitle: questions.length === 1 ? '1 question' : `${questions.length} questions`,
  questions,
  questionnaireTotalEnabled: false,
  ...more,
});

export const effort = (id: number): WorkoutQuestion => ({
  id,
  title: 'How hard was this session?',
  description: '1 is a walk in the park, 10 is everything you had.',
  inputType: 'RANGE',
  minRangeValue: 1,
  maxRangeValue: 10,
});

/** Two or more lifts that take turns. */
export const superset = (letter: string, colour: string, items: NewItem[]) =>
  items.map((item): NewItem => ({ ...item, groupingLetter: letter, groupingColorCode: colour }));
