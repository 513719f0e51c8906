import { StyleSheet, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { type Theme, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';

import { GroupLetter } from '../components/GroupLetter';
import type { WorkoutItem } from '../types';

export const MARK = 44;

type Props = { item: WorkoutItem; isCompleted: boolean; isNext: boolean };

/** An item's round icon: its type, or that it is done, left out or next. With its letter in a superset. */
export function ItemMark({ item, isCompleted, isNext }: Props) {
  const theme = useTheme();
  const look = looks(theme)[item.optedOut ? 'leftOut' : isCompleted ? 'done' : isNext ? 'next' : 'open'];
  return (
    <View style={[styles.circle, { backgroundColor: look.fill, borderColor: item.groupingColorCode ?? look.ring }]}>
      <GlyphIcon color={look.glyph} name={look.name ?? item.icon} size={look.name ? 20 : 24} />
      <GroupLetter item={item} size={22} style={styles.letter} />
    </View>
  );
}

type Look = { fill: string; ring: string; glyph: string; name?: string };

function looks({ colors }: Theme) {
  return {
    done: { fill: colors.green, ring: colors.green, glyph: 'white', name: 'checkmark' },
    leftOut: { fill: colors.hint, ring: colors.hint, glyph: colors.page, name: 'opt-out' },
    next: { fill: colors.accent, ring: colors.accent, glyph: colors.onAccent },
    open: { fill: colors.page, ring: 'grey', glyph: colors.text },
  } satisfies Record<string, Look> as Record<'done' | 'leftOut' | 'next' | 'open', Look>;
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    borderRadius: radius.round,
    borderWidth: 2,
    height: MARK,
    justifyContent: 'center',
    width: MARK,
  },
  letter: { bottom: -8, right: -10 },
});
