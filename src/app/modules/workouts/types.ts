import { DocumentItem } from '@/modules/documents';
import { ItemNote } from '@/modules/journal';
import {
  byName,
  flag,
  id,
  idOrZero,
  list,
  maybe,
  needed,
  number,
  oneOf,
  orNull,
  record,
  type TypeOf,
  text,
  textOrNumber,
} from '@/platform/schema';
import { day, ItemExercise, ShownMedium } from '@/shared/types';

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
  id: idOrZero, // list key
  assignedId: maybe(id), // calendar item: key and path segment
  saveDataId: maybe(id), // program-day item: key and path segment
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
  completionId: maybe(id), // must be done before the rest of the day unlocks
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
  journalEntries: maybe(list(ItemNote)), // the first one is the entry linked to the item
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
  trueDayNum: maybe(id),
  dayBasedProgramId: maybe(id), // program day only, as are the next two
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
  workoutItem: maybe(WorkoutItem),
  additionalData: maybe(record({ refreshWorkoutAfterCompleted: flag })),
});
export interface SubmitWorkoutItemResponse extends TypeOf<typeof SubmitWorkoutItemResponse> {}

const progress = { status: text, statusColorCode: orNull(text) };

export const DayBasedProgram = record({
  ...progress, // "Not Started", "Completed" or another one
  dayBasedProgramId: id,
  programName: text,
  description: text,
  media: maybe(record({ mediaUrl: text })),
  numberOfWeeks: number,
});
export interface DayBasedProgram extends TypeOf<typeof DayBasedProgram> {}

export const DayBasedProgramDay = record({
  ...progress, // "Completed", "Skipped" or another one
  trueDayNum: id, // within the program: key and path segment
  trueWeekNum: idOrZero,
  title: text,
  weekTitle: text,
  dayTitle: text,
  numberOfItems: number,
});
export interface DayBasedProgramDay extends TypeOf<typeof DayBasedProgramDay> {}

export const DayBasedProgramWeek = record({
  ...progress,
  trueWeekNum: id,
  weekTitle: text,
  numberOfActiveDays: number,
});
export interface DayBasedProgramWeek extends TypeOf<typeof DayBasedProgramWeek> {}

/** Answer to a day's completion or skip. */
export type ProgramDayStatus = { status: 'Completed' | 'Skipped' | string; trueDayNum: number };

export type OptOutReasonNumber = 1 | 2 | 3 | 5; // injury, prohibited, lack of equipment, other

export type OptOutRequest = { optOut: OptOutReasonNumber; optOutReason?: string; substitutedExerciseId?: number };

export const WorkoutCalendarDay = record({
  date: needed(day),
  backgroundColorCode: orNull(text), // null: no fill
  statusColorCode: orNull(text), // null: no dot
  statusDescription: orNull(text), // "NO_WORKOUT"; "completed" in any letter case; others free
});
export interface WorkoutCalendarDay extends TypeOf<typeof WorkoutCalendarDay> {}

export const WorkoutHistoryEntry = record({
  dateCompleted: day,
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

export const ImportedIntegration = record({
  id: idOrZero,
  logo: text, // address of an SVG
  testName: text,
  latestTimestampOfTestForTheDay: text, // ready to show
  integrationName: needed(text),
  testType: needed(text), // with the name a segment of the data path
});
export interface ImportedIntegration extends TypeOf<typeof ImportedIntegration> {}

const ImportedDataCell = record({ columnName: text, value: textOrNumber });
export interface ImportedDataCell extends TypeOf<typeof ImportedDataCell> {}

const row = list(ImportedDataCell);
/** Some integrations wrap the cells of the best attempt in a list. */
const bestRow: typeof row = { ...row, read: (sent) => row.read(Array.isArray(sent) ? sent.flat() : sent) };
const statistics = record({ average: maybe(number), best: maybe(number), deviation: maybe(number) });

export const ImportedIntegrationData = record({
  metrics: list(text), // "View All", then metric names, which may end in "(unit)"
  results: record({
    Attempt: record({
      data: record({ headers: list(record({ headerName: text })), rows: list(row), bestMetric: bestRow }),
    }),
    Metric: record({
      // By metric. Its rows have the cells "Attempt" and the metric.
      data: record({ rows: byName(list(row)), statistics: byName(statistics) }),
    }),
  }),
});
export interface ImportedIntegrationData extends TypeOf<typeof ImportedIntegrationData> {}
