import { View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { Shown } from '@/shared/types';
import { Text } from '@/shared/ui/Text';

/** A new personal record. */
export function PRInfoCard({ name, value }: { name: string; value: number | Shown }) {
  const styles = useStyles();
  return (
    <View accessible style={styles.card}>
      <Text numberOfLines={1} style={[styles.text, styles.name]}>
        {name}
      </Text>
      <Text size="heading" fontWeight="800" numberOfLines={1} style={[styles.text, styles.value]}>
        {value}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    ...raised,
    alignItems: 'center',
    backgroundColor: colors.primary,
    borderRadius: radius.card,
    flexDirection: 'row',
    gap: 12,
    justifyContent: 'space-between',
    minHeight: 64,
    paddingHorizontal: 16,
  },
  text: { color: colors.onPrimary },
  name: { flexShrink: 1, maxWidth: '70%' },
  value: { flexShrink: 0 },
}));
