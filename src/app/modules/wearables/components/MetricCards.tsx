import { StyleSheet, View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { useClock } from '@/shared/time/useClock';
import { Shimmer } from '@/shared/ui/Shimmer';

import { type Metric, phoneMetrics } from '../metrics';
import { dayValue } from '../shownValue';
import { sampleTime, timeOfDay } from '../timeOfDay';
import type { MetricSummary } from '../types';
import { WearableDataCard } from './WearableDataCard';

/** Rows of two. */
const rows = <Item,>(items: Item[]) =>
  Array.from({ length: Math.ceil(items.length / 2) }, (_, row) => items.slice(2 * row, 2 * row + 2));

/** A blank that keeps the height of a line. */
const BLANK = '\u00a0';

type Props = {
  /** The day's values. None without a connected phone. */
  summary?: MetricSummary[];
  /** Shows the cards while their values load. */
  isLoading?: boolean;
};

export function MetricCards({ summary = [], isLoading = false }: Props) {
  const now = useClock(timeOfDay);
  const time = ({ isCounted }: Metric, entry: MetricSummary | undefined) => {
    if (isLoading) return BLANK;
    if (entry?.timestamp) return sampleTime(entry.timestamp, isCounted);
    return isCounted && entry ? 'N/A' : now;
  };
  return (
    <View style={styles.rows}>
      {rows(phoneMetrics).map((metrics) => (
        <View key={metrics[0]?.id} style={styles.row}>
          {metrics.map((metric) => {
            const { id, page, card } = metric;
            const entry = summary.findLast((one) => one.metric.id === id);
            return (
              <WearableDataCard
                data={isLoading ? BLANK : (entry && dayValue(id, entry.value)) || card.empty}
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
      ))}
      {isLoading ? <Shimmer style={styles.light} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  rows: { gap: 16 },
  light: { ...StyleSheet.absoluteFill, borderRadius: radius.card, pointerEvents: 'none' },
});
