import { StyleSheet, View } from 'react-native';

import type { TextSize } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';
import type { Colour } from '@/shared/types';
import { Text } from '@/shared/ui/Text';

type Props = { status?: string; statusColor?: Colour | null; color?: string; dotSize?: number; size?: TextSize };

/** The progress of a program, a week or a day, with a dot that is hollow before the start. */
export function ProgressStatus({ status, statusColor, color, dotSize = 20, size }: Props) {
  const { colors } = useTheme();
  const ink = color ?? colors.text;
  const dot = { backgroundColor: statusColor ?? undefined, borderColor: statusColor ?? ink };
  return (
    <View style={styles.row}>
      <View style={[styles.dot, dot, { borderRadius: dotSize / 2, height: dotSize, width: dotSize }]} />
      <Text color={ink} size={size} numberOfLines={1} style={styles.text}>
        {status}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  dot: { borderWidth: 1 },
  text: { flexShrink: 1 },
});
