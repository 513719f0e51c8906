import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import type { Shown } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

/** The time of the latest test. */
export function TestTime({ time, color }: { time: Shown; color?: string }) {
  const { colors } = useTheme();
  const shade = color ?? colors.quiet;
  return (
    <View style={styles.row}>
      <GlyphIcon color={shade} name="restart" size={14} />
      <Text color={shade} size="caption" style={styles.text}>
        {time}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  text: { flexShrink: 1 },
});
