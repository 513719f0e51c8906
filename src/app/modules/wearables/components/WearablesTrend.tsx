import { View } from 'react-native';

import { useLoaded } from '@/shared/loading/useLoaded';
import { themed, useTheme } from '@/shared/theme/Theme';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { Card } from '@/shared/ui/Card';
import { LineChart } from '@/shared/ui/LineChart';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Text } from '@/shared/ui/Text';

import { getWearablesTrend } from '../operations';
import { trendPath } from '../paths';

/** The exertion scores of the last 30 days. */
export function WearablesTrend() {
  const styles = useStyles();
  const { colors } = useTheme();
  const last = useClock(today);
  const trend = useLoaded(({ wearables }) => wearables.data.trendData, trendPath(last), getWearablesTrend);
  const content = () => {
    if (!trend.data) return <NotLoadedYet loaded={trend} text="The trend could not be loaded." />;
    const values = trend.data.map(({ value }) => value).filter((value) => value !== null);
    return (
      <>
        <Text size="small" style={styles.text}>
          {values.length
            ? 'Chart of your Exertion Score for the past 30 days'
            : 'No exertion scores found for the past 30 days'}
        </Text>
        {values.length ? (
          <Card style={styles.card}>
            <LineChart
              axis="Exertion Score"
              colour={colors.lightBlue}
              height={300}
              highest={10}
              label="Exertion Score Trend"
              values={values}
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
  title: { fontSize: 18, marginBottom: 4, marginHorizontal: 16 },
  text: { marginHorizontal: 16 },
  card: { margin: 16, paddingBottom: 8, paddingRight: 8 },
}));
