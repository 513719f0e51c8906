import {
  flag,
  id,
  list,
  needed,
  number,
  oneOf,
  orNull,
  record,
  type TypeOf,
  text,
  textOrNumber,
} from '@/platform/schema';
import { type Day, flatUser } from '@/shared/types';

/** The current max of an exercise. */
export const CurrentMax = record({
  value: orNull(textOrNumber), // null: none
  unitName: text,
});
export interface CurrentMax extends TypeOf<typeof CurrentMax> {}

export const UserMax = record({
  exerciseId: id,
  exerciseName: text,
  value: orNull(textOrNumber), // null: none; null, 0 and "" show "-"
  goalValue: orNull(textOrNumber),
  goalPct: orNull(number), // per cent of the goal
});
export interface UserMax extends TypeOf<typeof UserMax> {}

export const MaxHistoryEntry = record({
  id,
  value: text, // ready to show
  rawValue: number,
  dateSet: text, // ready to show
  isCurrentMax: flag,
});
export interface MaxHistoryEntry extends TypeOf<typeof MaxHistoryEntry> {}

/** A number that a new max of an exercise consists of. */
const ResultColumn = record({
  valueName: needed(text),
  valueDescription: text, // "weight", "WEIGHT"
  valueType: oneOf('INTEGER', 'FLOAT'),
  placeholder: orNull(textOrNumber),
});

/** One exercise with its details. */
export const ExerciseDetails = record({
  name: text,
  prsAllowed: flag, // offers "Add Max"
  linkedMaxExerciseId: orNull(id),
  linkedMaxExerciseName: orNull(text),
  linkedMaxPercentage: orNull(number),
  prDataFormat: record({ tableColumns: list(ResultColumn) }),
});
export interface ExerciseDetails extends TypeOf<typeof ExerciseDetails> {}

export type CreateMaxRequest = {
  dateSet: Day;
  setCurrentMax: boolean;
  client_id: string;
  client_secret: string;
  [valueName: string]: number | string | boolean; // one number for each column of the result
};

export const LeaderboardResult = record({
  ...flatUser,
  rank: textOrNumber,
  displayValue: text, // ready to show, as the next
  dateSet: text,
});
export interface LeaderboardResult extends TypeOf<typeof LeaderboardResult> {}
