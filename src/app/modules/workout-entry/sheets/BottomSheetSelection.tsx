import { ScrollView } from 'react-native';

import {
  setQuestionModalClose,
  setQuestionModalQuestion,
  type WorkoutChoice,
  type WorkoutQuestion,
} from '@/modules/workouts';
import { themed, useTheme } from '@/shared/theme/Theme';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { answerTo } from '../forms/questions/answers';
import { Choices } from '../forms/questions/Choices';
import { enterAnswer } from '../forms/questions/useAnswer';
import { enteredFor, openItemOf, savePending } from '../openItem';

const CHOICE = 61;

/** The choices of a question. */
export function BottomSheetSelection() {
  const dispatch = useAppDispatch();
  const { question, isOpen } = useAppSelector(({ workouts }) => workouts.data.multiChoiceBottomSheet);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Answers"
      onDismiss={() => dispatch(setQuestionModalQuestion(null))}
      renderContent={() => (question ? <MultiChoiceContent question={question} /> : null)}
      snapPoints={[Math.min(600, 180 + CHOICE * (question?.choices?.length ?? 0))]}
    />
  );
}

function MultiChoiceContent({ question }: { question: WorkoutQuestion }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const openItem = useAppSelector(openItemOf);
  const answer = useAppSelector((state) => openItem && answerTo(question, enteredFor(openItem)(state).rows));

  /** A second press clears the answer. */
  const toggle = ({ id }: WorkoutChoice) => {
    dispatch(setQuestionModalClose());
    if (!openItem) return;
    dispatch(enterAnswer(openItem, question.id, id === answer ? null : id));
    dispatch(savePending(openItem));
  };

  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text size="title" fontWeight="600" role="heading">
        {question.title}
      </Text>
      {question.description ? <Text color={colors.quiet}>{question.description}</Text> : null}
      <Choices answer={answer} onPress={toggle} question={question} />
    </ScrollView>
  );
}

const useStyles = themed(() => ({ content: { gap: 8, paddingBottom: 16, paddingHorizontal: 16 } }));
