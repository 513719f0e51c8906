import { useRef } from 'react';

import type { WorkoutChoice, WorkoutQuestion } from '@/modules/workouts';

import { Choices } from './Choices';
import { useAnswer } from './useAnswer';

/** A second tap within this time (ms) is ignored: wet fingers tap twice. */
const BOUNCE = 300;

/** All choices side by side. A press on the chosen one clears it. */
export function YesNoAnswer({ question }: { question: WorkoutQuestion }) {
  const { answer, handleAnswer, handleSavePending } = useAnswer(question);
  const chosenAt = useRef(0);

  const toggle = ({ id }: WorkoutChoice) => {
    const isChosen = id === answer;
    if (isChosen && Date.now() - chosenAt.current < BOUNCE) return;
    chosenAt.current = Date.now();
    handleAnswer(isChosen ? null : id);
    handleSavePending();
  };

  return <Choices answer={answer} onPress={toggle} question={question} />;
}
