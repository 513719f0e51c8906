import { StyleSheet, View } from 'react-native';

import { Card } from '@/shared/ui/Card';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

type Props = {
  sampleName: string;
  time: string;
  data: number | string;
  unit: string;
  icon: GlyphName;
  navigationFunction: () => void;
};

/** The card with a metric's value for a day. */
export const WearableDataCard = ({ sampleName, time, data, unit, icon, navigationFunction }: Props) => (
  <Card style={styles.card}>
    <Pressable onPress={navigationFunction} style={styles.content}>
      <View style={styles.row}>
        <View style={styles.name}>
          <Text fontWeight="700" size="small">
            {sampleName}
          </Text>
          <Text size="caption">{time}</Text>
        </View>
        <GlyphIcon name="dots" size={25} />
      </View>
      <View style={[styles.row, styles.foot]}>
        <View style={styles.value}>
          <Text adjustsFontSizeToFit fontWeight="700" numberOfLines={1} size="heading" style={styles.number}>
            {data}
          </Text>
          <Text size="caption" style={styles.unit}>
            {unit}
          </Text>
        </View>
        <GlyphIcon name={icon} size={20} />
      </View>
    </Pressable>
  </Card>
);

const styles = StyleSheet.create({
  card: { flex: 1, height: 145 },
  content: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 12, paddingVertical: 16 },
  row: { flexDirection: 'row', gap: 8, justifyContent: 'space-between' },
  foot: { alignItems: 'center', gap: 4 },
  name: { flex: 1 },
  value: { alignItems: 'flex-end', flex: 1, flexDirection: 'row', gap: 4 },
  number: { flexShrink: 1 },
  unit: { paddingBottom: 4 },
});
