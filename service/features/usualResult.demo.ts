import type { WorkoutQuestion } from '@/modules/workouts/types';

import { flat, type Training } from './training';
import { canBeEntered, type ItemResult, type PlannedItem } from './workoutForms';

/** What an athlete enters when all goes as planned. */
function usualResult({ type, tableData = [], questions, completionCheckbox }: PlannedItem): ItemResult {
  if (questions)
    return { answers: Object.fromEntries(questions.map((question) => [question.id, usualAnswer(question)])) };
  if (type === 'P') return { step: { isMastered: false } };
  if (type === 'H') return { value: String(tableData[0]?.values[0]?.placeholder ?? 60) };
  if (completionCheckbox) return { isMarked: true };
  return {
    sets: tableData.map(({ setId, values }) => ({
      setId,
      ...Object.fromEntries(
        values
          .filter(({ readOnly }) => !readOnly)
          .map(({ valueName, placeholder }) => [valueName, placeholder ?? (setId > 2 ? 'Tough' : 'Good')]),
      ),
    })),
  };
}

const usualAnswer = ({ choices, inputType, minRangeValue = 0, maxRangeValue = 10 }: WorkoutQuestion) =>
  choices?.[0]?.id ?? (inputType === 'RANGE' ? Math.ceil((minRangeValue + maxRangeValue) / 2) : 'All good.');

const MINUTE = 60_000;

/** Fills in the first share of the items, one after the other from a moment on. */
export function enterUsualResults(training: Training, start: Date, share = 1) {
  const items = flat(training.items).filter(canBeEntered);
  training.savedAt.push(start);
  for (const [index, item] of items.slice(0, Math.ceil(items.length * share)).entries()) {
    if (!training.results.has(item.id)) training.results.set(item.id, usualResult(item));
    training.savedAt.push(new Date(start.getTime() + (index + 1) * 15 * MINUTE));
  }
}
