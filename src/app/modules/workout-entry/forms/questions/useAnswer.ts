import { type WorkoutQuestion, withRows } from '@/modules/workouts';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntry, type Entry, heldFor } from '../../entry';
import { useEntry } from '../../useEntry';
import { type AnswerValue, answerTo } from './answers';

export const enterAnswer =
  (entry: Entry, questionId: number, value: AnswerValue): AppThunk =>
  (dispatch, getState) =>
    void dispatch(changeEntry(entry, withRows(heldFor(entry)(getState()).inputs, [{ questionId, value }])));

/** The answer to a question. It stays on the phone until `handleSavePending`. */
export function useAnswer(question: WorkoutQuestion) {
  const dispatch = useAppDispatch();
  const { entry, handleSavePending } = useEntry();
  return {
    answer: useAppSelector((state) => answerTo(question, heldFor(entry)(state).entered)),
    /** Whether it was entered and not sent yet. */
    isNew: useAppSelector((state) => heldFor(entry)(state).inputs.some(({ questionId }) => questionId === question.id)),
    handleAnswer: (value: AnswerValue) => void dispatch(enterAnswer(entry, question.id, value)),
    handleSavePending,
  };
}
