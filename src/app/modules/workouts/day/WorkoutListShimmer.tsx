import { StyleSheet, View } from 'react-native';

import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';

const rows = ['40%', '55%', '35%', '45%', '60%', '40%', '50%', '35%', '45%'] as const;

/** Placeholders while a day loads. */
export const WorkoutListShimmer = () => (
  <Shimmer isPage>
    {rows.map((width, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change
      <View key={index} style={styles.row}>
        <ShimmerBar height={44} width={44} />
        <View style={styles.texts}>
          <ShimmerBar height={18} width={width} />
          <ShimmerBar height={12} width="75%" />
        </View>
      </View>
    ))}
  </Shimmer>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 72, paddingHorizontal: 16 },
  texts: { flex: 1, gap: 8 },
});
