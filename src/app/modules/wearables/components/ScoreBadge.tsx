import type { ComponentProps } from 'react';
import { View } from 'react-native';

import { screenCode, useScreenCode } from '@/shared/navigation/LazyScreen';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import type { FitnessScore as Gauge } from './FitnessScore';

// The code to draw it is no part of the first screen.
const code = screenCode(async () => (await import('./FitnessScore')).FitnessScore);

/** The small gauge on a round card, which already shows before the gauge has loaded. */
export function ScoreBadge(score: Pick<ComponentProps<typeof Gauge>, 'exertionProgress' | 'isLoading'>) {
  const styles = useStyles();
  const FitnessScore = useScreenCode(code);
  return <View style={styles.badge}>{FitnessScore ? <FitnessScore {...score} small /> : null}</View>;
}

const useStyles = themed(({ colors }) => ({
  badge: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderRadius: radius.round,
    height: 80,
    justifyContent: 'center',
    width: 80,
  },
}));
