import { Text, View, type ViewStyle } from 'react-native';

import { inkOn } from '@/shared/theme/inkOn';
import { themed } from '@/shared/theme/Theme';
import { fontFace } from '@/shared/ui/fonts';

import type { WorkoutItem } from '../types';

type Props = { item: WorkoutItem; size: number; style: ViewStyle };

/** The letter of an item's superset, at the edge of its icon. */
export function GroupLetter({ item, size, style }: Props) {
  const styles = useStyles();
  const { groupingColorCode: colour, groupingLetter: letter } = item;
  if (!colour || !letter) return null;
  return (
    <View
      style={[styles.circle, { backgroundColor: colour, borderRadius: size / 2, height: size, width: size }, style]}
    >
      <Text
        allowFontScaling={false}
        style={[styles.letter, { color: inkOn(colour), fontSize: Math.round(0.56 * size) }]}
      >
        {letter}
      </Text>
    </View>
  );
}

const useStyles = themed(() => ({
  circle: { alignItems: 'center', justifyContent: 'center', position: 'absolute' },
  letter: { ...fontFace('700') },
}));
