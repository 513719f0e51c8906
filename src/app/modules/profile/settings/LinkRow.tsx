import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

/** A row that opens another page. */
export function LinkRow({ title, onPress }: { title: string; onPress: () => void }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <Pressable isRow onPress={onPress} style={styles.row}>
      <Text size="large" style={styles.text}>
        {title}
      </Text>
      <GlyphIcon color={colors.hint} name="right-arrow" size={18} />
    </Pressable>
  );
}

const useStyles = themed(() => ({
  row: { marginHorizontal: -16, minHeight: 52 },
  text: { flex: 1 },
}));
