import { type ComponentType, useLayoutEffect } from 'react';
import { View } from 'react-native';

import { setScienceTotalValue, type WorkoutQuestion } from '@/modules/workouts';
import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { enteredFor } from '../../openItem';
import { useOpenItem } from '../../useOpenItem';
import { totalOf } from './answers';
import { MultipleChoiceAnswer } from './MultipleChoiceAnswer';
import { RangeAnswer } from './RangeAnswer';
import { TextAnswer } from './TextAnswer';
import { YesNoAnswer } from './YesNoAnswer';

const kinds: Record<string, ComponentType<{ question: WorkoutQuestion }>> = {
  'YES-NO': YesNoAnswer,
  'MULTIPLE-CHOICE': MultipleChoiceAnswer,
  RANGE: RangeAnswer,
};

/** A card for each question. An answer is saved as soon as it is given. */
export function Questionnaire() {
  const styles = useStyles();
  const { item } = useOpenItem();
  useTotal();
  return (
    <View style={styles.list}>
      {item.questions?.map((question) => {
        const Answer = kinds[question.inputType] ?? TextAnswer;
        return (
          <Card key={question.id} style={styles.card}>
            <Text size="large" fontWeight="700">
              {question.title}
            </Text>
            {/* The sheet with the choices shows the description. */}
            {question.description && Answer !== MultipleChoiceAnswer ? (
              <Text style={styles.description}>{question.description}</Text>
            ) : null}
            <Answer question={question} />
          </Card>
        );
      })}
    </View>
  );
}

function useTotal() {
  const dispatch = useAppDispatch();
  const { openItem, item } = useOpenItem();
  const total = useAppSelector((state) => totalOf(item, enteredFor(openItem)(state).rows));
  useLayoutEffect(() => void dispatch(setScienceTotalValue(total)), [dispatch, total]);
}

const useStyles = themed(({ colors }) => ({
  list: { gap: 16, paddingHorizontal: 16 },
  card: { gap: 8, padding: 16 },
  description: { color: colors.quiet },
}));
