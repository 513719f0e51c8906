import { StyleSheet, View } from 'react-native';

import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';

const rows = [
  { width: 125 },
  { width: 240, isOwn: true },
  { width: 220 },
  { width: 85 },
  { width: 80 },
  { width: 170, isOwn: true },
  { width: 200, isOwn: true },
];

/** Placeholders in the shape of messages. */
export const ComingMessages = () => (
  <Shimmer isPage style={styles.page}>
    {rows.map(({ width, isOwn }) => (
      <View key={width} style={[styles.row, isOwn && styles.own]}>
        <ShimmerBar height={38} width={38} />
        <View style={[styles.texts, isOwn && styles.ownTexts]}>
          <ShimmerBar height={40} width={width} />
          <ShimmerBar height={10} width={80} />
        </View>
      </View>
    ))}
  </Shimmer>
);

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  row: { flexDirection: 'row', gap: 10, marginBottom: 10, marginTop: 24, paddingHorizontal: 16 },
  own: { flexDirection: 'row-reverse' },
  texts: { gap: 6 },
  ownTexts: { alignItems: 'flex-end' },
});
