import { View } from 'react-native';

import { Slider } from '@/modules/workout-entry/forms/questions/Slider';
import type { WorkoutQuestion } from '@/modules/workouts';
import { phone } from '@/platform/phone';
import { selectsOnFocus } from '@/shared/selectsOnFocus';
import { textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { Text } from '@/shared/ui/Text';

import { limitsOf, numberInRange, typedInRange } from './answers';
import { useAnswer } from './useAnswer';

/** A whole number, typed or by a slider. */
export function RangeAnswer({ question }: { question: WorkoutQuestion }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { answer, isNew, handleAnswer, handleSavePending } = useAnswer(question);
  const { min, max } = limitsOf(question);
  const isAnswered = answer !== undefined && answer !== null;
  const number = numberInRange(question, answer);

  const handleNumber = (chosen: number) => {
    if (chosen !== answer) handleAnswer(chosen);
  };
  const handleBlur = () => {
    if (isNew && number !== answer) handleAnswer(number);
    handleSavePending();
  };

  return (
    <>
      <View style={styles.row}>
        <SheetTextInput
          aria-label={question.title}
          keyboardType="number-pad"
          onBlur={handleBlur}
          onChangeText={(text) => handleAnswer(typedInRange(question, text))}
          placeholder={String(min)}
          returnKeyType={phone === 'ios' ? 'done' : 'next'}
          // Typing replaces the number, as a further digit would mostly make it too large.
          selectTextOnFocus={selectsOnFocus}
          style={[styles.field, { width: Math.max(72, 24 + 14 * String(max).length) }]}
          value={String(answer ?? '')}
        />
        <Slider
          isUnset={!isAnswered}
          label={question.title}
          max={max}
          min={min}
          onChange={handleNumber}
          onRelease={handleSavePending}
          value={number}
        />
      </View>
      <Text color={colors.quiet} size="small" textAlign="right">
        Range: {min} - {max}
      </Text>
    </>
  );
}

const useStyles = themed(() => ({
  row: { alignItems: 'center', flexDirection: 'row', gap: 16 },
  field: { fontFamily: 'Nunito Sans Bold', fontSize: textSize.heading, height: 56, padding: 0, textAlign: 'center' },
}));
