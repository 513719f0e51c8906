import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { LineChart } from '@/shared/ui/LineChart';
import { Text } from '@/shared/ui/Text';

import type { CurrentMax, MaxHistoryEntry } from '../types';

type Props = {
  /** Undefined while they load. */
  entries: readonly MaxHistoryEntry[] | undefined;
  max: CurrentMax | undefined;
  isMaxComing: boolean;
  height: number;
};

/** A graph of the maxes, the oldest at the left, under the current one. */
export function MaxGraph({ entries, max, isMaxComing, height }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const current = max?.value ?? entries?.find(({ isCurrentMax }) => isCurrentMax)?.value;
  const values = (entries ?? []).map(({ rawValue }) => rawValue).reverse();
  return (
    <View style={styles.card}>
      <LineChart
        colour={colors.green}
        height={height - 2 * EDGE}
        highest={1.25 * Math.max(0, ...values)}
        label={`Maxes in ${max?.unitName || 'order'}`}
        values={values}
      />
      <View style={styles.unit}>
        <Text color={colors.quiet} fontWeight="600" size="caption" style={styles.unitText}>
          {max?.unitName}
        </Text>
      </View>
      <View style={styles.badge}>
        <LinearGradient colors={colors.ownGradient} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.gradient}>
          <Text color="white" fontWeight="700" size="small">
            {`Current Max: ${isMaxComing ? '' : current || 'N/A'}`}
          </Text>
        </LinearGradient>
      </View>
    </View>
  );
}

const EDGE = 20;

const useStyles = themed(({ colors }) => ({
  card: {
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: 1,
    marginBottom: 8,
    marginHorizontal: 16,
    marginTop: EDGE + 4,
    paddingLeft: 16,
  },
  unit: { bottom: 0, justifyContent: 'center', left: 0, position: 'absolute', top: 0, width: 24 },
  unitText: { transform: [{ rotate: '270deg' }], textAlign: 'center' },
  badge: { alignItems: 'center', left: 0, position: 'absolute', right: 0, top: -14 },
  gradient: { borderRadius: radius.round, justifyContent: 'center', minHeight: 28, paddingHorizontal: 16 },
}));
