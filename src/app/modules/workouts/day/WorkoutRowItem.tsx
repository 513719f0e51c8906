import { StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { oneLine } from '@/shared/oneLine';
import { readMentions } from '@/shared/text/readMentions';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { fontFace } from '@/shared/ui/fonts';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { useTap } from '@/shared/useTap';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { enteredOn, isCompletedOn } from '../items/entered';
import { useItemOpener } from '../items/useItemOpener';
import type { WorkoutItem } from '../types';
import type { ItemRow } from './dayRows';
import { ItemMark, MARK } from './ItemMark';
import type { UserDay } from './userDay';
import { WorkoutListMedia } from './WorkoutListMedia';

type Props = { row: ItemRow; day: UserDay; isNext: boolean; isUnfolding: boolean };

/**
 * An item of the day, which opens with a press. It has few parts, styled only by the sheet, as many are drawn at once.
 */
export function WorkoutRowItem({ row, day, isNext, isUnfolding }: Props) {
  const styles = useStyles();
  const { item, sectionIndex, itemIndex, previous, next, isInSession } = row;
  const openItem = useItemOpener();
  const tap = useTap(() => openItem(item, sectionIndex, itemIndex));
  // Not the entered values, which change with every key press.
  const isCompleted = useAppSelector(isCompletedOn(day, item));
  const subTitle = oneLine(item.subTitle);
  const journal = oneLine(readMentions(item.journalEntries?.[0]?.body));
  const refusal = useAppSelector((state) => enteredOn(day, item)(state).refusal);
  const note = useNote(item, isCompleted, refusal);
  const media = item.journalEntries?.flatMap((one) => one.media) ?? [];
  const place = isInSession && (next ? styles.inSession : styles.lastInSession);

  return (
    <View style={[place, isUnfolding && unfolding]}>
      <Pressable
        {...tap}
        isRow
        aria-label={[item.title, subTitle, note?.text, journal, isCompleted && 'completed'].filter(Boolean).join(', ')}
        style={styles.row}
      >
        <View style={[styles.line, styles.lines]}>
          <View style={[styles.half, previous && [styles.drawn, supersetColour(item, previous)]]} />
          <View style={[styles.half, next && [styles.drawn, supersetColour(item, next)]]} />
        </View>
        <ItemMark isCompleted={isCompleted} isNext={isNext} item={item} />
        <View style={styles.texts}>
          <Text allowFontScaling={false} numberOfLines={1} style={isCompleted ? styles.doneTitle : styles.title}>
            {item.title}
          </Text>
          {subTitle ? (
            <Text allowFontScaling={false} numberOfLines={1} style={isCompleted ? styles.doneValues : styles.values}>
              {subTitle}
            </Text>
          ) : null}
          {note ? <Line {...note} /> : null}
          {journal ? <Line glyph="journal" text={`"${journal}"`} /> : null}
        </View>
        {isNext ? <GlyphIcon name="right-arrow" size={18} style={styles.arrow} /> : null}
      </Pressable>
      {media.length > 0 ? (
        <View>
          {next ? <View style={[styles.line, styles.drawn, supersetColour(item, next)]} /> : null}
          <WorkoutListMedia media={media} style={styles.media} />
        </View>
      ) : null}
    </View>
  );
}

// Phones fade in what a `LayoutAnimation` adds. Browsers do it by themselves.
const { unfolding } = StyleSheet.create({
  unfolding: {
    animationDuration: '200ms',
    animationKeyframes: { from: { opacity: 0, transform: 'translateY(-8px)' } },
  } as ViewStyle,
});

/** The line between two items of a superset has the superset's colour. */
const supersetColour = ({ groupingColorCode, groupingLetter }: WorkoutItem, other: WorkoutItem) =>
  groupingColorCode && groupingLetter === other.groupingLetter ? { backgroundColor: groupingColorCode } : undefined;

/** Why an item was left out, or can't be done. */
function useNote(item: WorkoutItem, isCompleted: boolean, refusal?: string): LineProps | undefined {
  const { colors } = useTheme();
  const { admin } = useCurrentUser();
  if (item.optedOut) return { colour: colors.red, text: `Opted out: ${item.optedOutReason ?? ''}` };
  if (refusal !== undefined) return { colour: colors.red, text: ['Not saved', refusal].filter(Boolean).join(': ') };
  if (isCompleted) return undefined;
  if (item.completionRequired) return { glyph: 'lock', text: 'Unlocks the rest of the day' };
  if (item.coachCompletionOnly && !admin) return { glyph: 'lock', text: 'Coach Input' };
}

type LineProps = { glyph?: 'journal' | 'lock'; text: string; colour?: string };

function Line({ glyph, text, colour }: LineProps) {
  const styles = useStyles();
  return (
    <View style={styles.note}>
      {glyph ? <GlyphIcon name={glyph} size={14} style={styles.noteGlyph} /> : null}
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.noteText, colour ? { color: colour } : null]}>
        {text}
      </Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => {
  const title = { ...fontFace('700'), color: colors.text, fontSize: textSize.large };
  const values = { ...fontFace(), color: colors.text, fontSize: textSize.body };
  const done = { color: colors.quiet };
  const inSession = { backgroundColor: colors.panel, marginHorizontal: 16 };
  return {
    row: { minHeight: 72, paddingVertical: 10 },
    // As high as the row, so that the next row's line joins it.
    line: { bottom: 0, left: 37, position: 'absolute', top: 0, width: 2 },
    // Not 50 %: phones take that of the height without the row's padding.
    lines: { gap: MARK },
    half: { flex: 1 },
    drawn: { backgroundColor: colors.control },
    texts: { flex: 1, gap: 1 },
    title,
    doneTitle: { ...title, ...done },
    values,
    doneValues: { ...values, ...done },
    note: { alignItems: 'center', flexDirection: 'row', gap: 6 },
    noteText: { ...fontFace(), ...done, flexShrink: 1, fontSize: textSize.small },
    noteGlyph: done,
    arrow: { color: colors.hint },
    media: { paddingBottom: 12, paddingLeft: 76 },
    inSession,
    lastInSession: {
      ...inSession,
      borderBottomLeftRadius: radius.card,
      borderBottomRightRadius: radius.card,
      marginBottom: 8,
    },
  };
});
