import { type DimensionValue, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { type Theme, themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

import type { UserMax } from '../types';

/** The column heads. `result`: that of the second column. */
export function MaxColumns({ result }: { result: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const title = (text: string, style: object) => (
    <Text color={colors.quiet} fontWeight="700" size="small" style={style}>
      {text}
    </Text>
  );
  return (
    <View style={[styles.cells, styles.columns]}>
      {title('Lift', styles.exercise)}
      {title(result, styles.value)}
      {title('Goal', styles.value)}
    </View>
  );
}

const goalColour = (share: number, { colors }: Theme) => {
  if (share > 75) return colors.green;
  return share > 50 ? colors.orange : colors.red;
};

/** An exercise with its max, and how near that is to the goal. */
export function MaxRow({ max, onPress }: { max: UserMax; onPress: () => void }) {
  const styles = useStyles();
  const theme = useTheme();
  const { exerciseName, value, goalValue, goalPct } = max;
  return (
    <Pressable isRow onPress={onPress} style={styles.row}>
      <View style={styles.cells}>
        <Text fontWeight="600" numberOfLines={3} style={styles.exercise}>
          {exerciseName}
        </Text>
        <Text numberOfLines={2} style={styles.value}>
          {value || '-'}
        </Text>
        <Text numberOfLines={2} style={styles.value}>
          {goalValue || '-'}
        </Text>
        <View style={styles.arrow}>
          <GlyphIcon color={theme.colors.hint} name="altrightarrow" size={14} />
        </View>
      </View>
      {goalPct ? (
        <View aria-label={`${Math.round(goalPct)}% of the goal`} role="img" style={styles.bar}>
          <View
            style={[
              styles.reached,
              { backgroundColor: goalColour(goalPct, theme), width: `${Math.min(goalPct, 100)}%` as DimensionValue },
            ]}
          />
        </View>
      ) : null}
    </Pressable>
  );
}

/** Placeholders while the maxes load. */
export function ComingMaxes() {
  const styles = useStyles();
  return (
    <Shimmer>
      {(['60%', '80%', '50%', '70%', '60%', '75%', '55%'] as const).map((width, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change
        <View key={index} style={[styles.row, styles.cells, styles.coming]}>
          <View style={styles.exercise}>
            <ShimmerBar height={16} width={width} />
          </View>
          <View style={styles.value}>
            <ShimmerBar height={16} width="60%" />
          </View>
          <View style={styles.value}>
            <ShimmerBar height={16} width="60%" />
          </View>
        </View>
      ))}
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  row: {
    alignItems: 'stretch',
    borderBottomColor: colors.border,
    borderBottomWidth: 1,
    flexDirection: 'column',
    gap: 8,
    justifyContent: 'center',
    minHeight: 60,
    paddingVertical: 10,
  },
  cells: { alignItems: 'center', flexDirection: 'row' },
  coming: { gap: 0, justifyContent: 'flex-start', paddingHorizontal: 16 },
  columns: { paddingBottom: 4, paddingHorizontal: 16, paddingTop: 16 },
  exercise: { paddingRight: 8, width: '42%' },
  value: { paddingRight: 4, width: '25%' },
  arrow: { alignItems: 'flex-end', width: '8%' },
  bar: { backgroundColor: colors.control, borderRadius: radius.badge, height: 6, overflow: 'hidden' },
  reached: { borderRadius: radius.badge, height: 6 },
}));
