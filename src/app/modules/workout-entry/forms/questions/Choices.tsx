import { View } from 'react-native';

import type { WorkoutChoice, WorkoutQuestion } from '@/modules/workouts';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import type { AnswerValue } from './answers';

type Props = { question: WorkoutQuestion; answer: AnswerValue; onPress: (choice: WorkoutChoice) => void };

/** The answers to choose from. */
export const Choices = ({ question, answer, onPress }: Props) => (
  <View aria-label={question.title} role="radiogroup">
    {question.choices?.map((choice, index) => (
      <ChoiceRow
        choice={choice}
        isChosen={choice.id === answer}
        isFirst={index === 0}
        key={choice.id}
        onPress={() => onPress(choice)}
      />
    ))}
  </View>
);

type RowProps = { choice: WorkoutChoice; isFirst: boolean; isChosen: boolean; onPress: () => void };

function ChoiceRow({ choice, isFirst, isChosen, onPress }: RowProps) {
  const styles = useStyles();
  return (
    <Pressable
      aria-checked={isChosen}
      aria-label={choice.displayValue}
      onPress={onPress}
      role="radio"
      style={[styles.row, !isFirst && styles.line]}
    >
      <Text size="title" fontWeight={isChosen ? '700' : undefined} style={styles.text}>
        {choice.displayValue}
      </Text>
      <View style={[styles.box, isChosen && styles.chosen]}>
        {isChosen ? <GlyphIcon name="checkmark" size={18} style={styles.mark} /> : null}
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 16,
    minHeight: 60,
    paddingVertical: 8,
  },
  line: { borderTopColor: colors.border, borderTopWidth: 1 },
  text: { flex: 1 },
  box: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: radius.round,
    borderWidth: 2,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
  chosen: { borderColor: colors.orange },
  mark: { color: colors.orange },
}));
