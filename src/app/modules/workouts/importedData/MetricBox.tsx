import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Text } from '@/shared/ui/Text';

import type { Metric } from './readResults';

export function MetricBox({ title, value, unit, isDeviation }: Metric) {
  const styles = useStyles();
  return (
    <View accessible style={styles.box}>
      <Text size="small" style={styles.title}>
        {title}
      </Text>
      <View style={styles.value}>
        <Text size="large" fontWeight="700" style={isDeviation && styles.deviation}>
          {value}
        </Text>
        {unit ? <Text size="small">{unit}</Text> : null}
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: {
    backgroundColor: colors.panel,
    borderRadius: radius.field,
    flexBasis: 96,
    flexGrow: 1,
    gap: 4,
    justifyContent: 'space-between',
    padding: 12,
  },
  title: { color: colors.quiet },
  // The unit wraps below the value if there is no room beside it.
  value: { alignItems: 'baseline', columnGap: 4, flexDirection: 'row', flexWrap: 'wrap' },
  deviation: { color: colors.green },
}));
