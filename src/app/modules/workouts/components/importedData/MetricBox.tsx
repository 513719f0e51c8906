import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';

import type { Metric } from './results';

export function MetricBox({ title, value, unit, isDeviation }: Metric) {
  const styles = useStyles();
  return (
    <View style={styles.box}>
      <Text fontSize={14} style={styles.title}>
        {title}
      </Text>
      <View style={styles.value}>
        <Text fontSize={18} fontWeight="700" style={isDeviation && styles.deviation}>
          {value}
        </Text>
        {unit ? <Text fontSize={14}>{unit}</Text> : null}
      </View>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  box: {
    backgroundColor: isDarkMode ? colors.background[1] : colors.background[3],
    borderRadius: 16,
    flexBasis: 96,
    flexGrow: 1,
    gap: 4,
    justifyContent: 'space-between',
    padding: 10,
  },
  title: { color: colors.lightText[1] },
  // A unit that finds no room beside the value goes below it.
  value: { alignItems: 'baseline', columnGap: 4, flexDirection: 'row', flexWrap: 'wrap' },
  deviation: { color: colors.green },
}));
