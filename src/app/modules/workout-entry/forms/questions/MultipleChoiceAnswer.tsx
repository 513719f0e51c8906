import { Pressable } from 'react-native';

import { setQuestionModalQuestion, type WorkoutQuestion } from '@/modules/workouts';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { useAnswer } from './useAnswer';

/** The chosen answer. A press opens the sheet with all of them. */
export function MultipleChoiceAnswer({ question }: { question: WorkoutQuestion }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { answer } = useAnswer(question);
  const chosen = question.choices?.find(({ id }) => id === answer);
  return (
    <Pressable
      aria-label={`${question.title} ${chosen?.displayValue ?? 'Select an answer'}`}
      onPress={() => dispatch(setQuestionModalQuestion(question))}
      role="button"
      style={({ pressed }) => [styles.box, pressed && styles.pressed]}
    >
      <Text
        color={chosen ? colors.text : colors.lightText[1]}
        fontSize={20}
        fontWeight={chosen ? '700' : undefined}
        style={styles.text}
      >
        {chosen?.displayValue ?? 'Select an answer'}
      </Text>
      <GlyphIcon color={colors.lightText[1]} name="right-arrow" size={18} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { alignItems: 'center', flexDirection: 'row', gap: 16, minHeight: 60, outlineColor: colors.focus[0] },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
}));
