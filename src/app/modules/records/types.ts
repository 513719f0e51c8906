import type { Day, ExerciseType, FlatUser, Shown } from '@/shared/types';

export type UserMax = {
  exerciseId: number;
  exerciseName: string;
  exerciseType: ExerciseType;
  value: Shown | number | null; // null: none; null, 0 and "" show "-"
  goalValue: Shown | number | null;
  goalPct: number | null; // per cent of the goal
  unitName: string; // read from the single max
};

export type MaxHistoryEntry = { id: number; value: Shown; rawValue: number; dateSet: Shown; isCurrentMax: boolean };

export type CreateMaxRequest = {
  dateSet: Day;
  setCurrentMax: boolean;
  client_id: string;
  client_secret: string;
  [valueName: string]: number | string | boolean; // one number for each column of the result
};

export type LeaderboardResult = FlatUser & { rank: number; displayValue: Shown; dateSet: Shown };
