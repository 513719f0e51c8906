import { ActivityIndicator, Pressable } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

type Props = {
  title: string;
  glyph?: GlyphName;
  onPress?: () => void;
  /** Green, with white text. */
  isCompleted?: boolean;
  /** A spinner in place of the title; presses do nothing. */
  isSaving?: boolean;
  isDisabled?: boolean;
};

/** "Confirm" and "Complete" under the forms. */
export function EntryButton({ title, glyph = 'checkmark', onPress, isCompleted, isSaving, isDisabled }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const color = isCompleted ? 'white' : colors.text;
  return (
    <Pressable
      aria-busy={isSaving}
      aria-disabled={isDisabled || isSaving}
      aria-label={title}
      aria-pressed={isCompleted}
      disabled={isDisabled || isSaving}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [
        styles.button,
        isCompleted && styles.completed,
        isDisabled && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      {isSaving ? (
        <ActivityIndicator color={color} />
      ) : (
        <>
          <GlyphIcon name={glyph} size={16} color={color} />
          <Text color={color} fontWeight="700">
            {title}
          </Text>
        </>
      )}
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  button: {
    alignItems: 'center',
    alignSelf: 'stretch',
    backgroundColor: colors.background[1],
    borderColor: colors.border,
    borderRadius: 12,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    height: 48,
    justifyContent: 'center',
  },
  completed: { backgroundColor: colors.green, borderColor: colors.green },
  disabled: { opacity: 0.4 },
  pressed: { opacity: 0.7 },
}));
