import { ActivityIndicator, View } from 'react-native';

import { today } from '@/shared/dates';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { LineChart } from '@/shared/ui/LineChart';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Text } from '@/shared/ui/Text';
import { useClock } from '@/shared/useClock';
import { useLoaded } from '@/shared/useLoaded';

import { getWearablesTrend } from '../operations';
import { trendPath } from '../paths';

/** The exertion scores of the last 30 days. */
export function WearablesTrend() {
  const styles = useStyles();
  const { colors } = useTheme();
  const last = useClock(today);
  const { data, hasFailed, reload } = useLoaded(
    ({ wearables }) => wearables.data.trendData,
    trendPath(last),
    getWearablesTrend,
  );
  const content = () => {
    if (hasFailed) return <NotLoaded onRetry={reload} text="The trend could not be loaded." />;
    if (!data) return <ActivityIndicator color={colors.text} size="large" style={styles.coming} />;
    return (
      <>
        <Text size="small" style={styles.text}>
          {data.length
            ? 'Chart of your Exertion Score for the past 30 days'
            : 'No exertion scores found for the past 30 days'}
        </Text>
        {data.length ? (
          <Card style={styles.card}>
            <LineChart
              axis="Exertion Score"
              colour={colors.lightBlue}
              height={300}
              highest={10}
              label="Exertion Score Trend"
              values={data.map(({ value }) => value)}
            />
          </Card>
        ) : null}
      </>
    );
  };
  return (
    <View style={styles.page}>
      <PageHeaderText style={styles.title}>Exertion Score Trend</PageHeaderText>
      {content()}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground, flexGrow: 1, paddingBottom: 56 },
  title: { fontSize: 18, marginBottom: 4 },
  text: { marginHorizontal: 15 },
  coming: { marginTop: 150 },
  card: { margin: 15, paddingRight: 8 },
}));
