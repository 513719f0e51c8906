import type { WorkoutItem, WorkoutQuestion, WorkoutSet } from '@/modules/workouts/types';

import type { Exercise } from '../../src/app/shared/types';
import { expectBody, filledText, flag, number, record } from '../body';
import type { Data } from '../data';
import { refuse } from '../refusal';
import { findExercise } from './exercises';

/** An item as its coach planned it: without anything that somebody enters. */
export type PlannedItem = Omit<WorkoutItem, 'assignedId' | 'saveDataId' | 'fullyCompleted' | 'sessionBreakItems'> & {
  sessionBreakItems?: PlannedItem[];
  /** From athletes. */
  isHidden?: boolean;
};

type Value = string | number;
type SetResult = { setId: number; [valueName: string]: Value };

/** What somebody entered for an item. Each form has its own members. */
export type ItemResult = {
  sets?: SetResult[];
  isMarked?: boolean;
  answers?: Record<number, Value>;
  exercise?: Exercise;
  value?: string;
  step?: { isMastered: boolean };
  optOut?: { reason: string; substitute?: Exercise };
};

type Form = {
  /** What a save adds to the result. Absent: nothing can be entered. */
  enter?: (body: unknown, item: PlannedItem, result: ItemResult, data: Data) => ItemResult;
  /** What the result changes on the item. */
  show: (item: PlannedItem, result: ItemResult) => Partial<WorkoutItem>;
};

export const isEmpty = (value: unknown) => value === null || value === undefined || value === '';

const isSetResult = (set: unknown): set is SetResult =>
  record<{ setId: number }>({ setId: number })(set) &&
  Object.values(set).every((value) => ['string', 'number'].includes(typeof value));

const openValues = ({ values }: WorkoutSet) => values.filter(({ value, readOnly }) => !readOnly && isEmpty(value));

const grid: Form = {
  // The client sends the whole grid: a value that it lacks is emptied.
  enter: (body, _, result) => {
    if (!Array.isArray(body)) return { isMarked: expectBody(body, { complete: flag }).complete };
    if (!body.every(isSetResult)) return refuse(400, 'Every set needs its setId and its values');
    const sets = body.filter(({ setId, ...values }) => Object.values(values).some((value) => !isEmpty(value)));
    // Values complete an item anew that was reopened by its button.
    return { sets: sets.length ? sets : undefined, isMarked: result.isMarked || undefined };
  },
  show: ({ tableData = [] }, { sets = [], isMarked }) => {
    const filled = tableData.map((set) => {
      const entered = sets.find(({ setId }) => setId === set.setId);
      return {
        ...set,
        values: set.values.map((one) => (one.readOnly ? one : { ...one, value: entered?.[one.valueName] ?? null })),
      };
    });
    const next = filled.find((set) => openValues(set).length);
    return {
      tableData: filled.map((set) => ({ ...set, isActiveSet: set === next })),
      unsavedSuggestedValuesRemaining: filled.flatMap(openValues).some(({ placeholder }) => !isEmpty(placeholder)),
      fullyCompleted: isMarked ?? (filled.length > 0 && !next),
    };
  },
};

const isAnswer = (value: Value, { inputType, choices, minRangeValue = 0, maxRangeValue = 0 }: WorkoutQuestion) => {
  if (choices) return choices.some(({ id }) => id === value);
  return (
    inputType !== 'RANGE' ||
    (typeof value === 'number' && value % 1 === 0 && value >= minRangeValue && value <= maxRangeValue)
  );
};

const questionnaire: Form = {
  enter: (body, { questions = [] }, { answers }) => {
    if (!Array.isArray(body)) return refuse(400, 'The answers have to be a list');
    const changed = { ...answers };
    for (const answer of body) {
      const { questionId, value } = expectBody<{ questionId: number; value: Value }>(answer, {
        questionId: number,
        value: (one): one is Value => typeof one === 'string' || typeof one === 'number',
      });
      const question = questions.find(({ id }) => id === questionId) ?? refuse(400, 'No such question');
      if (value === '') delete changed[questionId];
      else if (isAnswer(value, question)) changed[questionId] = value;
      else refuse(400, `"${value}" is no answer to this question`);
    }
    return { answers: Object.keys(changed).length ? changed : undefined };
  },
  show: ({ questions = [] }, { answers = {} }) => ({
    questions: questions.map((question) => {
      const value = answers[question.id];
      const response = question.choices?.find(({ id }) => id === value);
      return { ...lackingQuestion, ...question, value, ...(question.choices && { response }) };
    }),
    fullyCompleted: questions.every(({ id }) => answers[id] !== undefined),
  }),
};

const tag: Form = {
  enter: (body, _, __, data) => ({ exercise: findExercise(data, expectBody(body, { exerciseId: number }).exerciseId) }),
  show: ({ subTitle }, { exercise }) => ({
    exercise,
    subTitle: exercise?.name ?? subTitle,
    fullyCompleted: exercise !== undefined,
  }),
};

const health: Form = {
  enter: (body) => ({ value: expectBody(body, { primary1: filledText }).primary1 }),
  show: (item, { value }) => ({
    ...grid.show(item, { sets: value === undefined ? [] : [{ setId: 1, primary1: value }] }),
    fullyCompleted: value !== undefined,
  }),
};

const progression: Form = {
  enter: (body) => ({ step: { isMastered: expectBody(body, { level: number, mastered: flag }).mastered } }),
  show: (_, { step }) => ({
    progressionStepMastered: step?.isMastered ?? false,
    fullyCompleted: step !== undefined,
  }),
};

const readOnly: Form = { show: () => ({ fullyCompleted: false }) };

const formsByType: Record<string, Form> = { H: health, P: progression, RT: readOnly, V: readOnly };

/** The first test that fits decides, as in the client. */
function formOf({ type, formType }: PlannedItem): Form {
  if (type === 'BR' || formType === 'TextOnly') return readOnly;
  if (type === 'S' || formType === 'Questions') return questionnaire;
  return formType === 'TagSelect' ? tag : (formsByType[type] ?? grid);
}

export const canBeEntered = (item: PlannedItem) => formOf(item).enter !== undefined;

/** The result with what a save brings. */
export const enter = (item: PlannedItem, body: unknown, result: ItemResult, data: Data): ItemResult => ({
  ...result,
  ...(formOf(item).enter ?? refuse(400, 'Nothing can be entered here'))(body, item, result, data),
});

/** Members that only other kinds of items have. The service sends them all the same, as null. */
const lacking: Partial<WorkoutItem> = {
  subTitle: undefined,
  groupingLetter: undefined,
  groupingColorCode: undefined,
  completionRequired: undefined,
  completionId: undefined,
  completionCheckbox: undefined,
  coachCompletionOnly: undefined,
  showSessionBreakItems: undefined,
  additionalInformation: undefined,
  documents: undefined,
  exercise: undefined,
  historyEnabled: undefined,
  optOutEnabled: undefined,
  substitutionEnabled: undefined,
  optedOut: undefined,
  optedOutReason: undefined,
  substitutedExercise: undefined,
  journalEntriesEnabled: undefined,
  journalEntries: undefined,
  tempo: undefined,
  workingMax: undefined,
  tableHeaders: undefined,
  tableData: undefined,
  requiredValuesForAutosave: undefined,
  unsavedSuggestedValuesRemaining: undefined,
  questions: undefined,
  questionnaireTotalEnabled: undefined,
  tag: undefined,
  progressionLevel: undefined,
  progressionStepMastered: undefined,
  text: undefined,
  timerDurationInSeconds: undefined,
  video: undefined,
};

const lackingQuestion: Partial<WorkoutQuestion> = {
  description: undefined,
  choices: undefined,
  minRangeValue: undefined,
  maxRangeValue: undefined,
};

/** The item as everybody sees it, with its result. */
export function withResult(item: PlannedItem, result: ItemResult = {}): Omit<WorkoutItem, 'sessionBreakItems'> {
  const { isHidden: _, sessionBreakItems: __, ...planned } = item;
  const { optOut } = result;
  return {
    ...lacking,
    ...planned,
    completeableItem: canBeEntered(item),
    fullyCompleted: false,
    ...formOf(item).show(item, result),
    ...(optOut && {
      optedOut: true,
      optedOutReason: optOut.reason,
      substitutedExercise: optOut.substitute && { name: optOut.substitute.name },
      fullyCompleted: true,
    }),
  };
}
