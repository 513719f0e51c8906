import type { DocumentItem } from '@/modules/documents';
import type { JournalEntryRecord } from '@/modules/journal';
import type { Colour, Day, Exercise, Flag, Glyph, MediaItem, Shown } from '@/shared/types';

export type WorkoutDay = {
  // calendar day and program day
  title: string | null;
  workoutItems: WorkoutItem[]; // service order; [] on an empty day
  trueDayNum?: number;
  dayBasedProgramId?: number; // program day only, as are the next two
  status?: string;
  statusColorCode?: Colour | null;
};

export type WorkoutItem = {
  id: number; // list key
  assignedId?: number; // calendar item: key and path segment
  saveDataId?: number; // program-day item: key and path segment
  type: string;
  formType: string; // see the table of item types in "Workouts"
  typeDescription: string; // "SESSION_BREAK" for a break
  icon: Glyph;
  title: string;
  subTitle?: string;
  groupingLetter?: string | null;
  groupingColorCode?: Colour | null; // superset; colour as "#RRGGBB"
  fullyCompleted: Flag;
  completeableItem?: Flag; // inside a session: counts for the session's check mark
  completionRequired?: Flag;
  completionId?: number; // must be done before the rest of the day unlocks
  completionCheckbox?: Flag; // completed by a button instead of values
  coachCompletionOnly?: Flag;
  sessionBreakItems?: WorkoutItem[]; // items of a session, only inside a break
  showSessionBreakItems?: 0 | 1; // a NUMBER: 1 opens the session expanded
  additionalInformation?: string;
  documents?: DocumentItem[];
  exercise?: Exercise;
  historyEnabled?: Flag; // needs exercise
  optOutEnabled?: Flag;
  substitutionEnabled?: Flag; // need exercise
  optedOut?: Flag;
  optedOutReason?: string;
  substitutedExercise?: { name: string };
  journalEntriesEnabled?: Flag;
  journalEntries?: JournalEntryRecord[]; // the first one is the entry linked to the item
  tempo?: string;
  workingMax?: { value: string | number | null }; // health item: last value
  // sets
  tableHeaders?: { valueDescription: string }[]; // one per column, in the order of values
  tableData?: WorkoutSet[];
  requiredValuesForAutosave?: string[]; // valueNames; always send it with tableData, [] requires none
  unsavedSuggestedValuesRemaining?: Flag;
  // other forms
  questions?: WorkoutQuestion[];
  questionnaireTotalEnabled?: Flag;
  tag?: { id: number };
  progressionLevel?: number;
  progressionStepMastered?: Flag;
  text?: string;
  timerDurationInSeconds?: number;
  video?: { thumbnailUrl: string; mediaUrl: string };
};

export type WorkoutSet = {
  setId: number; // from 1
  isActiveSet?: Flag; // the set to do next
  percentage?: number | null; // of the max
  restInSeconds?: number; // 0: no rest button
  values: WorkoutSetValue[]; // one per column
};

export type WorkoutSetValue = {
  valueName: string; // "primary1" main load, "primary2", "reps", others free
  valueType: 'FLOAT' | 'INTEGER' | string; // anything else is text
  value: string | number | null; // saved
  placeholder: string | number | null; // suggested
  readOnly?: Flag;
};

export type WorkoutQuestion = {
  id: number;
  title: string;
  description?: string;
  inputType: 'YES-NO' | 'MULTIPLE-CHOICE' | 'RANGE' | string; // anything else is free text
  choices?: WorkoutChoice[];
  response?: WorkoutChoice | null; // the chosen choice, whole
  minRangeValue?: number;
  maxRangeValue?: number;
  value?: number | string | null;
};

export type WorkoutChoice = { id: number; value: number | string; displayValue: string; numericalWeight?: number }; // value: send the id

export type WorkoutItemResult =
  // body of a save, by form
  | ({ setId: number } & Record<string, string | number>)[] // sets: one row per set, fields by valueName
  | { complete: boolean } // completion button
  | { questionId: number; value: number | string }[] // questionnaire, "" clears
  | { exerciseId: number } // tag
  | { primary1: string } // health
  | { level: number; mastered: boolean }; // progression

export type SubmitWorkoutItemResponse = {
  workoutItem: WorkoutItem;
  additionalData: { refreshWorkoutAfterCompleted: boolean };
};

export type DayBasedProgram = {
  dayBasedProgramId: number;
  programName: string;
  description: string;
  status: 'Not Started' | 'Completed' | string;
  statusColorCode: Colour | null;
  media?: { mediaUrl: string };
  numberOfWeeks: number;
};

export type DayBasedProgramDay = {
  trueDayNum: number; // within the program: key and path segment
  trueWeekNum: number;
  relativeDisplayDayNum: number; // within the week
  title: string;
  weekTitle: string;
  dayTitle: string;
  numberOfItems: number;
  status: 'Completed' | 'Skipped' | string;
  statusColorCode: Colour | null;
};

export type DayBasedProgramWeek = {
  trueWeekNum: number;
  zeroBasedWeekNum: number;
  weekTitle: string;
  numberOfActiveDays: number;
  status: string;
  statusColorCode: Colour | null;
};

/** Answer to a day's completion or skip. */
export type ProgramDayStatus = { status: 'Completed' | 'Skipped' | string; trueDayNum: number };

export type OptOutReasonNumber = 1 | 2 | 3 | 5; // injury, prohibited, lack of equipment, other

export type OptOutRequest = { optOut: OptOutReasonNumber; optOutReason?: string; substitutedExerciseId?: number };

export type WorkoutCalendarDay = {
  date: Day;
  title: string | null;
  backgroundColorCode: Colour | null; // null: no fill
  statusColorCode: Colour | null; // null: no dot
  statusDescription: string | null; // "NO_WORKOUT"; "completed" in any letter case; others free
  totalItems: number;
  actionableItems: number;
  completedItems: number;
  completionPercentage: number;
};

export type OneOrSum<T> = T | { sum: number | string; average: number | string }; // several days: the record

export type SessionSummary = {
  hasData: boolean; // false: nothing else is read
  sessionDate?: Day;
  setsCompleted?: OneOrSum<number>;
  repsCompleted?: OneOrSum<number>;
  tonnage?: OneOrSum<number>;
  sessionDurationDescription?: OneOrSum<Shown>;
  newPRs?: { exerciseId: number; exerciseName: string; maxValue: number | string }[];
};

export type WorkoutHistoryEntry = {
  dateCompleted: Day;
  completionOnly: Flag;
  completionOnlyText?: string;
  fullyCompleted: Flag;
  tableData: { valueName: string; values: (string | number | null)[]; hidden: Flag }[]; // one row per MEASURE
  journalEntries: { body: string; media: MediaItem[] }[];
  optedOut?: boolean;
  optedOutReason?: string;
  substitutedExerciseName?: string;
};

/** The single exercise. */
export type ExerciseDetails = Exercise & {
  prsAllowed: boolean; // offers "Add Max"
  linkedMaxExerciseId: number | null;
  linkedMaxExerciseName: string | null;
  linkedMaxPercentage: number | null;
  prDataFormat: {
    tableColumns: {
      valueName: string;
      valueDescription: string; // "weight", "WEIGHT"
      valueType: 'FLOAT' | 'INTEGER';
      placeholder: string | number | null;
    }[];
  };
};

export type ImportedIntegration = {
  id: number;
  logo: string; // address of an SVG
  testName: string;
  latestTimestampOfTestForTheDay: Shown;
  integrationName: string;
  testType: string; // with the name a segment of the data path
};

export type ImportedDataCell = { columnName: string; value: number | string };

export type ImportedIntegrationData = {
  metrics: string[]; // "View All", then metric names, which may end in "(unit)"
  results: {
    Attempt: {
      data: {
        headers: { headerName: string }[];
        rows: ImportedDataCell[][];
        bestMetric: ImportedDataCell[] | ImportedDataCell[][];
      };
    };
    Metric: {
      data: {
        rows: Record<string, ImportedDataCell[][]>; // per metric: cells "Attempt" and the metric
        statistics: Record<string, { average: number; best: number; deviation: number }>;
      };
    };
  };
};
