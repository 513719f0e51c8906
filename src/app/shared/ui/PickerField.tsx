import { Pressable, type StyleProp, type ViewStyle } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { GlyphIcon } from './GlyphIcon';
import { Text } from './Text';

type Props = {
  chosen: string | undefined;
  placeholder: string | undefined;
  onPress: () => void;
  /** For screen readers, where the text alone does not say enough. */
  label?: string;
  isOpen?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** Shows what is chosen; a press opens the choice. */
export function PickerField({ chosen, placeholder, onPress, label, isOpen, style }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable
      aria-expanded={isOpen}
      aria-label={label}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.box, pressed && styles.pressed, style]}
    >
      <Text color={chosen ? colors.text : colors.lightText[0]} fontSize={18} numberOfLines={1} style={styles.text}>
        {chosen ?? placeholder}
      </Text>
      <GlyphIcon color={colors.lightText[0]} name="down-arrow" size={14} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  // As high as a text input beside it.
  box: {
    alignItems: 'center',
    backgroundColor: colors.background[0],
    borderColor: colors.border,
    borderRadius: 10,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 8,
    minHeight: 56,
    outlineColor: colors.focus[0],
    paddingHorizontal: 15,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
}));
