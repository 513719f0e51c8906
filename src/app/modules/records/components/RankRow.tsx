import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { FlatUserAvatar } from '@/shared/ui/FlatUserAvatar';
import { Text } from '@/shared/ui/Text';

import type { LeaderboardResult } from '../types';

export function RankColumns() {
  const styles = useStyles();
  const { colors } = useTheme();
  const title = (text: string, style: object) => (
    <Text color={colors.quiet} fontWeight="700" numberOfLines={1} size="caption" style={style}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.row, styles.columns]}>
      {title('RANK', styles.rank)}
      {title('ATHLETE', styles.name)}
      {title('RESULT', styles.result)}
    </View>
  );
}

export function RankRow({ result }: { result: LeaderboardResult }) {
  const styles = useStyles();
  return (
    <View accessible style={styles.row} testID="rankRow">
      <Text fontWeight="700" style={styles.rank}>
        {result.rank}
      </Text>
      <FlatUserAvatar isCaptured size={36} user={result} />
      <Text numberOfLines={2} style={styles.name}>
        {result.userName}
      </Text>
      <Text fontWeight="600" style={styles.result}>
        {result.displayValue}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: {
    alignItems: 'center',
    borderBottomColor: colors.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    gap: 12,
    minHeight: 64,
    paddingHorizontal: 16,
  },
  columns: { minHeight: 44, paddingTop: 12 },
  rank: { width: 40 },
  name: { flex: 1 },
  result: { maxWidth: '35%', textAlign: 'right' },
}));
