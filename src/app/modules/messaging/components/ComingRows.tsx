import { StyleSheet, View } from 'react-native';

import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';

/** Placeholders in the shape of conversations and notifications. */
export const ComingRows = ({ count }: { count: number }) => (
  <Shimmer isPage>
    {Array.from({ length: count }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never change
      <View key={index} style={styles.row}>
        <ShimmerBar height={45} width={45} />
        <View style={styles.texts}>
          <ShimmerBar height={14} width="70%" />
          <ShimmerBar height={12} width="90%" />
        </View>
        <ShimmerBar height={12} width={50} />
      </View>
    ))}
  </Shimmer>
);

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 75, paddingLeft: 31, paddingRight: 12 },
  texts: { flex: 1, gap: 8 },
});
