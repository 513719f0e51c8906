import type { WorkoutQuestion } from '@/modules/workouts';
import { themed } from '@/shared/theme/Theme';
import { growsWithText } from '@/shared/ui/fields/growsWithText';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';

import { useAnswer } from './useAnswer';

export function TextAnswer({ question }: { question: WorkoutQuestion }) {
  const styles = useStyles();
  const { answer, handleAnswer, handleSavePending } = useAnswer(question);
  return (
    <SheetTextInput
      {...growsWithText.props}
      aria-label={question.title}
      blurOnSubmit={false}
      multiline
      onBlur={handleSavePending}
      onChangeText={(text) => handleAnswer(text)}
      style={[styles.field, growsWithText.style]}
      value={String(answer ?? '')}
    />
  );
}

const useStyles = themed(() => ({ field: { minHeight: 104 } }));
