import { DocumentItem } from '@/modules/documents';
import { JournalEntryRecord } from '@/modules/journal';
import {
  flag,
  id,
  list,
  maybe,
  number,
  oneOf,
  orNull,
  record,
  type TypeOf,
  text,
  textOrNumber,
} from '@/platform/schema';
import { type Colour, type Day, ItemExercise, type Shown, ShownMedium } from '@/shared/types';

export const WorkoutSetValue = record({
  valueName: text, // "primary1" main load, "primary2", "reps", others free
  valueType: text, // "FLOAT", "INTEGER"; anything else is text
  value: orNull(textOrNumber), // saved
  placeholder: orNull(textOrNumber), // suggested
  readOnly: maybe(flag),
});
export interface WorkoutSetValue extends TypeOf<typeof WorkoutSetValue> {}

export const WorkoutSet = record({
  setId: id, // from 1
  isActiveSet: maybe(flag), // the set to do next
  percentage: maybe(textOrNumber), // of the max: 70, "70-75"
  restInSeconds: maybe(number), // 0: no rest button
  values: list(WorkoutSetValue), // one per column
});
export interface WorkoutSet extends TypeOf<typeof WorkoutSet> {}

export const WorkoutChoice = record({
  id,
  value: textOrNumber, // send the id
  displayValue: text,
  numericalWeight: maybe(number),
});
export interface WorkoutChoice extends TypeOf<typeof WorkoutChoice> {}

export const WorkoutQuestion = record({
  id,
  title: text,
  description: maybe(text),
  inputType: text, // "YES-NO", "MULTIPLE-CHOICE", "RANGE"; anything else is free text
  choices: maybe(list(WorkoutChoice)),
  response: maybe(WorkoutChoice), // the chosen choice, whole
  minRangeValue: maybe(number),
  maxRangeValue: maybe(number),
  value: maybe(textOrNumber),
});
export interface WorkoutQuestion extends TypeOf<typeof WorkoutQuestion> {}

const item = {
  id: number, // list key
  assignedId: maybe(number), // calendar item: key and path segment
  saveDataId: maybe(number), // program-day item: key and path segment
  type: text,
  formType: text, // see the table of item types in "Workouts"
  typeDescription: text, // "SESSION_BREAK" for a break
  icon: text, // a glyph
  title: text,
  subTitle: maybe(text),
  groupingLetter: maybe(text),
  groupingColorCode: maybe(text), // superset; colour as "#RRGGBB"
  fullyCompleted: flag,
  completeableItem: maybe(flag), // inside a session: counts for the session's check mark
  completionRequired: maybe(flag),
  completionId: maybe(number), // must be done before the rest of the day unlocks
  completionCheckbox: maybe(flag), // completed by a button instead of values
  coachCompletionOnly: maybe(flag),
  showSessionBreakItems: maybe(oneOf(0, 1)), // 1 opens the session expanded
  additionalInformation: maybe(text),
  documents: maybe(list(DocumentItem)),
  exercise: maybe(ItemExercise),
  historyEnabled: maybe(flag), // needs exercise
  optOutEnabled: maybe(flag),
  substitutionEnabled: maybe(flag), // need exercise
  optedOut: maybe(flag),
  optedOutReason: maybe(text),
  substitutedExercise: maybe(record({ name: text })),
  journalEntriesEnabled: maybe(flag),
  journalEntries: maybe(list(JournalEntryRecord)), // the first one is the entry linked to the item
  tempo: maybe(text),
  workingMax: maybe(record({ value: orNull(textOrNumber) })), // health item: last value
  // sets
  tableHeaders: maybe(list(record({ valueDescription: text }))), // one per column, in the order of values
  tableData: maybe(list(WorkoutSet)),
  requiredValuesForAutosave: maybe(list(text)), // valueNames; [] requires none
  unsavedSuggestedValuesRemaining: maybe(flag),
  // other forms
  questions: maybe(list(WorkoutQuestion)),
  questionnaireTotalEnabled: maybe(flag),
  tag: maybe(record({ id })),
  progressionLevel: maybe(number),
  progressionStepMastered: maybe(flag),
  text: maybe(text),
  timerDurationInSeconds: maybe(number),
  video: maybe(record({ thumbnailUrl: text, mediaUrl: text })),
};

export const WorkoutItem = record({
  ...item,
  sessionBreakItems: maybe(list(record(item))), // items of a session, only inside a break
});
export interface WorkoutItem extends TypeOf<typeof WorkoutItem> {}

/** Calendar day and program day. */
export const WorkoutDay = record({
  title: orNull(text),
  workoutItems: list(WorkoutItem), // service order; [] on an empty day
  trueDayNum: maybe(number),
  dayBasedProgramId: maybe(number), // program day only, as are the next two
  status: maybe(text),
  statusColorCode: maybe(text),
});
export interface WorkoutDay extends TypeOf<typeof WorkoutDay> {}

export type WorkoutItemResult =
  // body of a save, by form
  | ({ setId: number } & Record<string, string | number>)[] // sets: one row per set, fields by valueName
  | { complete: boolean } // completion button
  | { questionId: number; value: number | string }[] // questionnaire, "" clears
  | { exerciseId: number } // tag
  | { primary1: string } // health
  | { level: number; mastered: boolean }; // progression

export const SubmitWorkoutItemResponse = record({
  workoutItem: WorkoutItem,
  additionalData: record({ refreshWorkoutAfterCompleted: flag }),
});
export interface SubmitWorkoutItemResponse extends TypeOf<typeof SubmitWorkoutItemResponse> {}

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

export const WorkoutHistoryEntry = record({
  dateCompleted: text, // a day
  completionOnly: flag,
  completionOnlyText: maybe(text),
  fullyCompleted: flag,
  tableData: list(record({ valueName: text, values: list(orNull(textOrNumber)), hidden: flag })), // one row per MEASURE
  journalEntries: list(record({ body: text, media: list(ShownMedium) })),
  optedOut: maybe(flag),
  optedOutReason: maybe(text),
  substitutedExerciseName: maybe(text),
});
export interface WorkoutHistoryEntry extends TypeOf<typeof WorkoutHistoryEntry> {}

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
