import { StyleSheet, View } from 'react-native';

import { Card } from '@/shared/ui/Card';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

import { CARD_WIDTH } from './CardCarousel';

/** A placeholder for the first card. */
export const LoadingCard = () => (
  <Card style={styles.card}>
    <LoadingWorkout />
  </Card>
);

export const LoadingWorkout = () => (
  <>
    <Text size="heading" fontWeight="600">
      Loading Workout
    </Text>
    <Shimmer>
      {[125, 150, 160, 130].map((width) => (
        <View key={width} style={styles.row}>
          <ShimmerBar height={25} width={25} />
          <ShimmerBar height={25} width={width} />
        </View>
      ))}
    </Shimmer>
  </>
);

const styles = StyleSheet.create({
  card: { alignSelf: 'center', gap: 12, height: 270, padding: 20, width: `${100 * CARD_WIDTH}%` },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 45 },
});
