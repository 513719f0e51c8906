import {
  hasChoices,
  savedAnswer,
  type ValueRow,
  type WorkoutItem,
  type WorkoutQuestion,
  type WorkoutSetValue,
} from '@/modules/workouts';
import { inLatinDigits } from '@/shared/typedNumber';

import { isNumber } from '../../isNumber';
import type { ResultRule } from '../../pendingResult';

/** A number, a text, or the id of a choice. */
export type AnswerValue = WorkoutSetValue['value'] | undefined;

const isRange = ({ inputType }: WorkoutQuestion) => inputType === 'RANGE';

/** The entered answer or, without one, the saved one. */
export function answerTo(question: WorkoutQuestion, entered: ValueRow[] = []): AnswerValue {
  const row = entered.find(({ questionId }) => questionId === question.id);
  return row ? (row.value as AnswerValue) : savedAnswer(question);
}

export const limitsOf = ({ minRangeValue: min = 0, maxRangeValue: max = 10 }: WorkoutQuestion) => ({ min, max });

/** What is typed into a range. It may be below the least value, as a digit may follow. */
export function typedInRange(question: WorkoutQuestion, text: string): AnswerValue {
  const { min, max } = limitsOf(question);
  const [digits] = /^-?\d*/.exec(inLatinDigits(text)) ?? [''];
  const number = Number.parseInt(digits, 10);
  return number >= min ? Math.min(number, max) : digits;
}

/** The number for the slider: the least one if there is no answer, or it is too low. */
export function numberInRange(question: WorkoutQuestion, value: AnswerValue): number {
  const { min, max } = limitsOf(question);
  const number = Number.parseInt(String(value), 10);
  return Number.isNaN(number) ? min : Math.min(max, Math.max(min, number));
}

export const questionsResult: ResultRule = ({ questions = [] }, { unsent }) =>
  unsent.flatMap(({ questionId }) => {
    const question = questions.find(({ id }) => id === questionId);
    if (!question) return [];
    const answer = answerTo(question, unsent);
    return { questionId: question.id, value: isRange(question) ? numberInRange(question, answer) : (answer ?? '') };
  });

function weightOf(question: WorkoutQuestion, answer: AnswerValue): number {
  if (hasChoices(question)) return question.choices?.find(({ id }) => id === answer)?.numericalWeight ?? 0;
  return isNumber(answer) ? Number.parseInt(String(answer), 10) : 0;
}

/** The sum of all answers that are numbers or have a weight. */
export const totalOf = ({ questions = [] }: WorkoutItem, entered?: ValueRow[]) =>
  questions.reduce((total, question) => total + (weightOf(question, answerTo(question, entered)) || 0), 0);
