import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import type { Shown } from '@/shared/types';
import { Text } from '@/shared/ui/Text';

/** A new personal record. */
export function PRInfoCard({ name, value }: { name: string; value: number | Shown }) {
  const styles = useStyles();
  return (
    <View style={styles.card}>
      <Text numberOfLines={1} style={[styles.text, styles.name]}>
        {name}
      </Text>
      <Text fontSize={24} fontWeight="800" numberOfLines={1} style={styles.text}>
        {value}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: colors.primary,
    borderRadius: 16,
    elevation: 2,
    flexDirection: 'row',
    gap: 12,
    justifyContent: 'space-between',
    minHeight: 64,
    paddingHorizontal: 16,
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.08,
    shadowRadius: 8,
  },
  text: { color: colors.onPrimary },
  name: { flexShrink: 1, maxWidth: '70%' },
}));
