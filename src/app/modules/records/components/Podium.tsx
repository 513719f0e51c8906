import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { darkened } from '@/modules/records/components/darkened';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import type { LeaderboardResult } from '../types';

/** The first place, in the organisation's colour. */
export function Podium({ result }: { result: LeaderboardResult }) {
  const styles = useStyles();
  const { accent, onAccent } = useTheme().colors;
  return (
    <LinearGradient colors={[accent, darkened(accent, 0.15)]} style={styles.podium}>
      <GlyphIcon color={onAccent} name="trophy" size={40} />
      <View style={styles.winner}>
        <FlatUserAvatar isCaptured size={60} user={result} />
        <Text color={onAccent} fontWeight="700" numberOfLines={1} size="large">
          {result.userName}
        </Text>
        <Text color={onAccent} size="small">
          {result.dateSet}
        </Text>
      </View>
      <Text color={onAccent} fontWeight="700" numberOfLines={2} size="title" style={styles.best}>
        {result.displayValue || ' ----'}
      </Text>
    </LinearGradient>
  );
}

/** The user's own place. */
export function OwnRanking({ result }: { result: LeaderboardResult }) {
  const styles = useStyles();
  const { ownGradient } = useTheme().colors;
  return (
    <LinearGradient colors={ownGradient} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.own}>
      <Text color="white" fontWeight="700" size="large">
        {result.rank}
      </Text>
      <FlatUserAvatar isCaptured size={36} user={result} />
      <Text color="white" fontWeight="700" style={styles.ownText}>
        Your Current Ranking
      </Text>
      <Text color="white" fontWeight="700">
        {result.displayValue}
      </Text>
    </LinearGradient>
  );
}

const useStyles = themed(() => ({
  podium: { alignItems: 'center', flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 16 },
  winner: { alignItems: 'center', flex: 1, gap: 4 },
  best: { maxWidth: '30%', textAlign: 'right' },
  own: {
    alignItems: 'center',
    borderRadius: radius.field,
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    marginTop: 16,
    minHeight: 60,
    paddingHorizontal: 16,
  },
  ownText: { flex: 1 },
}));
