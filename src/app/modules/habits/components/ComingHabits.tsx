import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';

/** Placeholders in the shape of habit cards. */
export function ComingHabits({ count }: { count: number }) {
  const styles = useStyles();
  return (
    <Shimmer>
      {Array.from({ length: count }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <View key={place} style={[styles.card, place > 0 && styles.next]}>
          <View style={styles.row}>
            <ShimmerBar height={20} width="60%" />
            <ShimmerBar height={14} width={50} />
          </View>
          <View style={styles.row}>
            <ShimmerBar height={40} width={40} />
            <ShimmerBar height={40} width={40} />
          </View>
        </View>
      ))}
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    backgroundColor: colors.card,
    borderRadius: radius.control + 6,
    gap: 16,
    height: 115,
    padding: 16,
  },
  next: { marginTop: 12 },
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
}));
