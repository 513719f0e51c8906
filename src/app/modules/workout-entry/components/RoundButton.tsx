import { Pressable } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';

type Props = { glyph: GlyphName; label: string; onPress: () => void };

/** Under a timer. */
export function RoundButton({ glyph, label, onPress }: Props) {
  const styles = useStyles();
  return (
    <Pressable
      aria-label={label}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <GlyphIcon name={glyph} size={30} />
    </Pressable>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  button: {
    alignItems: 'center',
    backgroundColor: isDarkMode ? colors.background[6] : colors.border,
    borderRadius: 36,
    height: 72,
    justifyContent: 'center',
    outlineColor: colors.focus[0],
    width: 72,
  },
  pressed: { opacity: 0.5 },
}));
