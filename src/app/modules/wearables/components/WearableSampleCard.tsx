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
        <Text adjustsFontSizeToFit fontSize={36} fontWeight="700" numberOfLines={1} style={styles.value}>
          {data}
        </Text>
        <Text size="caption" style={styles.unit}>
          {unit}
        </Text>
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
  // The least room beside a wide value.
  name: { flex: 1, gap: 2, minWidth: 100 },
  value: { flexShrink: 1 },
  unit: { marginLeft: -8, marginTop: 16 },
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
