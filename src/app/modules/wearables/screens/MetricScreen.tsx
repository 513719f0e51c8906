import { View } from 'react-native';

import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { useHeaderOnGround } from '@/shared/navigation/useHeaderOnGround';
import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/lists/List';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { NoDataExplanationCard, NotConnectedExplanationCard } from '../components/ExplanationCards';
import { WearableSampleCard } from '../components/WearableSampleCard';
import { healthOf, isCurrentDeviceConnected } from '../health';
import { type Metric, metricOf } from '../metrics';
import { getMeResultsById } from '../operations';
import { samplesPath } from '../paths';
import { sampleValue, shownSamples } from '../shownValue';
import { sampleTime } from '../timeOfDay';
import type { MetricId } from '../types';

/** The samples of a metric for the day of the daily view. */
export const metricScreen = (id: MetricId) => () => <MetricScreen metric={metricOf(id)} />;

function MetricScreen({ metric: { id, isCounted, list } }: { metric: Metric }) {
  const styles = useStyles();
  useHeaderOnGround();
  const day = useAppSelector((state) => healthOf(state).data.wearableDataDisplayDate);
  const isConnected = useAppSelector(isCurrentDeviceConnected);
  const samples = useLoadedPages(
    (state) => healthOf(state).data.currentMetricResultsSamples,
    day && isConnected ? samplesPath(id, day) : undefined,
    getMeResultsById,
  );

  const rows = shownSamples(id, samples.data ?? []);

  const nothing = () => {
    if (!isConnected) return <NotConnectedExplanationCard text={list.notConnected} />;
    if (!samples.data) return <NotLoadedYet loaded={samples} text="The samples could not be loaded." />;
    return <NoDataExplanationCard dataRequestStartTime={Number(day?.unixStartOfDay)} text={list.noData} />;
  };
  return (
    <List
      contentContainerStyle={styles.content}
      data={rows}
      keyExtractor={({ id, startTimestamp }) => String(id || startTimestamp)}
      ListEmptyComponent={nothing()}
      ListFooterComponent={rows.length ? <ListEnd list={samples} text="End of List" /> : null}
      ListHeaderComponent={
        <View style={styles.head}>
          <View style={styles.row}>
            <Text fontWeight="700" role="heading" size="heading">
              {list.name}
            </Text>
            <GlyphIcon name={list.icon} size={18} />
          </View>
          <Text fontWeight="600">{day?.monthAndDayFormat}</Text>
          <Card style={styles.explanation}>
            <Text>{list.explanation}</Text>
          </Card>
        </View>
      }
      onEndReachedThreshold={0.1}
      pages={samples}
      renderItem={({ item, index }) => (
        <WearableSampleCard
          data={sampleValue(id, item)}
          icon={list.icon}
          isLatest={index === 0}
          sampleName={list.name}
          time={sampleTime(item.endTimestamp, isCounted)}
          unit={list.unit}
        />
      )}
      style={styles.page}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground },
  content: { paddingBottom: 40, paddingHorizontal: 16 },
  head: { gap: 4, paddingBottom: 24, paddingTop: 16 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  explanation: { marginTop: 16, padding: 24 },
}));
