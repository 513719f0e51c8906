import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

type Props = {
  sampleName: string;
  time: string;
  data: string;
  unit: string;
  icon: GlyphName;
  /** The newest sample, which the card says. */
  isLatest: boolean;
};

export function WearableSampleCard({ sampleName, time, data, unit, icon, isLatest }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={[styles.place, isLatest && styles.latest]}>
      <Card style={styles.card}>
        <GlyphIcon color={colors.red} name={icon} size={18} />
        <View style={styles.name}>
          <Text fontWeight="700">{sampleName}</Text>
          <Text size="caption">{time}</Text>
        </View>
        <View style={styles.value}>
          <Text fontSize={36} fontWeight="700">
            {data}
          </Text>
          <Text size="caption">{unit}</Text>
        </View>
      </Card>
      {isLatest ? (
        <LinearGradient
          colors={['#3fbfe1', '#BF40BF']}
          end={{ x: 1, y: 0.2 }}
          start={{ x: 0, y: 0 }}
          style={styles.badge}
        >
          <Text color="white" fontWeight="700" size="small">
            Latest Entry
          </Text>
        </LinearGradient>
      ) : null}
    </View>
  );
}

const useStyles = themed(() => ({
  place: { paddingBottom: 16 },
  latest: { paddingTop: 18 },
  card: { alignItems: 'center', flexDirection: 'row', gap: 12, height: 108, paddingHorizontal: 20 },
  name: { flex: 1, gap: 2 },
  // The unit stands below: beside it "1835" had no room on narrow phones.
  value: { alignItems: 'flex-end' },
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: radius.round,
    height: 35,
    justifyContent: 'center',
    position: 'absolute',
    top: 0,
    width: 160,
  },
}));
