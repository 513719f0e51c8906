import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import type { Habit } from '../types';

export const cadenceOf = ({ cadence, frequency }: Pick<Habit, 'cadence' | 'frequency'>) =>
  cadence === 2 ? `${frequency}x weekly` : 'daily';

/** Cuts long names, as the rhythm needs the rest of the line. */
export function shortName(name: string) {
  const signs = [...name];
  return signs.length > 30 ? `${signs.slice(0, 25).join('')}...` : name;
}

/** The front of a card: what to do, and how. */
export function HabitCardFront({ habit }: { habit: Habit }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { name, hasReachedGoal, category } = habit;
  return (
    <View style={styles.page}>
      <View style={styles.row}>
        <Text fontSize={name.length > 20 ? 14 : 19} fontWeight="700" numberOfLines={1} style={styles.name}>
          {shortName(name)}
        </Text>
        <Text color={colors.quiet} size="caption">
          {cadenceOf(habit)}
        </Text>
      </View>
      {hasReachedGoal ? (
        <View style={[styles.goal, { borderColor: category.color }]}>
          <Text fontWeight="700" size="caption">
            GOAL COMPLETED
          </Text>
        </View>
      ) : null}
      <View style={styles.row}>
        <GlyphIcon color={colors.quiet} name={category.icon} size={25} />
        <View style={styles.space} />
        <Text color={colors.quiet} fontWeight="600" size="caption">
          Hold to complete
        </Text>
        <View style={[styles.circle, { borderColor: category.color }]}>
          <GlyphIcon color={category.color} name="checkmark" size={20} />
        </View>
      </View>
    </View>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1, justifyContent: 'space-between', paddingHorizontal: 16, paddingVertical: 14 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 10 },
  name: { flex: 1 },
  space: { flex: 1 },
  goal: {
    alignSelf: 'flex-start',
    borderRadius: radius.round,
    borderWidth: 1,
    paddingHorizontal: 12,
    paddingVertical: 4,
  },
  circle: {
    alignItems: 'center',
    borderRadius: radius.round,
    borderWidth: 3,
    height: 40,
    justifyContent: 'center',
    width: 40,
  },
}));
