import { Pressable } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

/** Shows the chosen exercise, and opens the list. */
export function PickerField({ name, onPress }: { name: string | undefined; onPress: () => void }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable onPress={onPress} role="button" style={({ pressed }) => [styles.box, pressed && styles.pressed]}>
      <Text color={name ? colors.text : colors.lightText[0]} fontSize={18} numberOfLines={1} style={styles.text}>
        {name ?? 'Select an Exercise'}
      </Text>
      <GlyphIcon color={colors.lightText[0]} name="down-arrow" size={14} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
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
