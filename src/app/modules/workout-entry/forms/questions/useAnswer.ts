import { type WorkoutQuestion, withRows } from '@/modules/workouts';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntered, enteredFor, type OpenItem } from '../../openItem';
import { useOpenItem } from '../../useOpenItem';
import { type AnswerValue, answerTo } from './answers';

export const enterAnswer =
  (openItem: OpenItem, questionId: number, value: AnswerValue): AppThunk =>
  (dispatch, getState) =>
    void dispatch(changeEntered(openItem, withRows(enteredFor(openItem)(getState()).unsent, [{ questionId, value }])));

/** The answer to a question. It stays on the phone until `handleSavePending`. */
export function useAnswer(question: WorkoutQuestion) {
  const dispatch = useAppDispatch();
  const { openItem, handleSavePending } = useOpenItem();
  return {
    answer: useAppSelector((state) => answerTo(question, enteredFor(openItem)(state).rows)),
    /** Whether it was entered and not sent yet. */
    isNew: useAppSelector((state) =>
      enteredFor(openItem)(state).unsent.some(({ questionId }) => questionId === question.id),
    ),
    handleAnswer: (value: AnswerValue) => void dispatch(enterAnswer(openItem, question.id, value)),
    handleSavePending,
  };
}
