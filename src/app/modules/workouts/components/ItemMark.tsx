import { Text, View } from 'react-native';

import { inkOn, themed, useTheme } from '@/shared/theme/Theme';
import { fontFace } from '@/shared/ui/fonts';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';

import type { WorkoutItem } from '../types';

type Props = { item: WorkoutItem; isCompleted: boolean; isNext: boolean };

/** The round sign of an item: what it is, or that it is done, left out or next; and its letter in a superset. */
export function ItemMark({ item, isCompleted, isNext }: Props) {
  const styles = useStyles();
  const theme = useTheme();
  const { groupingColorCode: groupColour, groupingLetter: letter } = item;
  const look = looks(theme)[item.optedOut ? 'leftOut' : isCompleted ? 'done' : isNext ? 'next' : 'open'];
  return (
    <View style={[styles.circle, { backgroundColor: look.fill, borderColor: groupColour ?? look.ring }]}>
      <GlyphIcon color={look.glyph} name={look.name ?? item.icon} size={look.name ? 20 : 24} />
      {groupColour && letter ? (
        <View style={[styles.letter, { backgroundColor: groupColour }]}>
          <Text allowFontScaling={false} style={styles.letterText}>
            {letter}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

type Look = { fill: string; ring: string; glyph: string; name?: string };

function looks({ colors, colorAccent = colors.green, isAccentDarkTheme }: ReturnType<typeof useTheme>) {
  return {
    done: { fill: colors.green, ring: colors.green, glyph: 'white', name: 'checkmark' },
    leftOut: { fill: colors.lightText[0], ring: colors.lightText[0], glyph: colors.background[0], name: 'opt-out' },
    next: { fill: colorAccent, ring: colorAccent, glyph: inkOn(isAccentDarkTheme) },
    open: { fill: colors.background[0], ring: 'grey', glyph: colors.text },
  } satisfies Record<string, Look> as Record<'done' | 'leftOut' | 'next' | 'open', Look>;
}

const useStyles = themed(({ colors }) => ({
  circle: { alignItems: 'center', borderRadius: 22, borderWidth: 2, height: 44, justifyContent: 'center', width: 44 },
  letter: {
    alignItems: 'center',
    borderColor: colors.background[0],
    borderRadius: 12,
    borderWidth: 1,
    bottom: -8,
    height: 24,
    justifyContent: 'center',
    position: 'absolute',
    right: -10,
    width: 24,
  },
  letterText: { ...fontFace('700'), color: colors.background[0], fontSize: 12 },
}));
