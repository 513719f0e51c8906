import type { WorkoutQuestion } from '@/modules/workouts';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { changeEntry, type Entry, heldFor } from '../../entry';
import { useEntry } from '../../useEntry';
import { type AnswerValue, answerTo, withAnswer } from './answers';

/** `isSame`: only written otherwise. What it stands for waits to be saved already, or has been. */
export const enterAnswer =
  (entry: Entry, questionId: number, value: AnswerValue, isSame = false): AppThunk =>
  (dispatch, getState) => {
    const { inputs } = heldFor(entry)(getState());
    dispatch(changeEntry(entry, withAnswer(entry.item, inputs, questionId, value), isSame ? undefined : questionId));
  };

/** One answer. It waits on the phone until `handleSavePending`. */
export function useAnswer(question: WorkoutQuestion) {
  const dispatch = useAppDispatch();
  const { entry, handleSavePending } = useEntry();
  return {
    answer: useAppSelector((state) => answerTo(question, heldFor(entry)(state).inputs)),
    handleAnswer: (value: AnswerValue, isSame?: boolean) => dispatch(enterAnswer(entry, question.id, value, isSame)),
    handleSavePending,
  };
}
