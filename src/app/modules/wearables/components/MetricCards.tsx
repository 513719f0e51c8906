import { StyleSheet, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { Shimmer } from '@/shared/ui/Shimmer';
import { useClock } from '@/shared/useClock';

import { type Metric, phoneMetrics } from '../metrics';
import { sampleTime, timeOfDay } from '../timeOfDay';
import type { MetricSummary } from '../types';
import { WearableDataCard } from './WearableDataCard';

/** Two beside each other. */
const rows = <Item,>(items: Item[]) =>
  Array.from({ length: Math.ceil(items.length / 2) }, (_, row) => items.slice(2 * row, 2 * row + 2));

/** Without a summary: no phone is connected. */
export function MetricCards({ summary = [] }: { summary?: MetricSummary[] }) {
  const now = useClock(() => timeOfDay());
  const time = ({ isCounted }: Metric, entry: MetricSummary | undefined) => {
    if (entry?.timestamp) return sampleTime(entry.timestamp, isCounted);
    return isCounted && entry ? 'N/A' : now;
  };
  return rows(phoneMetrics).map((metrics) => (
    <View key={metrics[0]?.id} style={styles.row}>
      {metrics.map((metric) => {
        const { id, page, card } = metric;
        const entry = summary.findLast((one) => one.metric.id === id);
        return (
          <WearableDataCard
            data={entry?.value || card.empty}
            icon={card.icon}
            key={id}
            navigationFunction={() => openPage(page)}
            sampleName={card.name}
            time={time(metric, entry)}
            unit={card.unit}
          />
        );
      })}
    </View>
  ));
}

export function LoadingCards() {
  const { coming } = useStyles();
  return (
    <Shimmer style={styles.rows}>
      {rows(phoneMetrics).map(([first]) => (
        <View key={first?.id} style={styles.row}>
          <View style={coming} />
          <View style={coming} />
        </View>
      ))}
    </Shimmer>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  rows: { gap: 16 },
});
const useStyles = themed(({ colors }) => ({
  coming: { backgroundColor: colors.control, borderRadius: radius.card, flex: 1, height: 145 },
}));
