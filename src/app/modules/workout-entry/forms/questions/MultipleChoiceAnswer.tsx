import { setQuestionModalQuestion, type WorkoutQuestion } from '@/modules/workouts';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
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
      style={styles.box}
    >
      <Text
        color={chosen ? colors.text : colors.quiet}
        size="title"
        fontWeight={chosen ? '700' : undefined}
        style={styles.text}
      >
        {chosen?.displayValue ?? 'Select an answer'}
      </Text>
      <GlyphIcon color={colors.quiet} name="right-arrow" size={18} />
    </Pressable>
  );
}

const useStyles = themed(() => ({
  box: { alignItems: 'center', flexDirection: 'row', gap: 16, minHeight: 60 },
  text: { flex: 1 },
}));
