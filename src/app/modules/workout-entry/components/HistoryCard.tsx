import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import type { WorkoutHistoryEntry } from '@/modules/workouts';
import { useFrameSize } from '@/platform/frame';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { oneLine } from '@/shared/oneLine';
import { readMentions } from '@/shared/text/readMentions';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { readNumber } from '@/shared/typedNumber';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { isNumber } from '../isNumber';

type Props = { entry: WorkoutHistoryEntry; canScroll: boolean };

/** What was done in the exercise on one day. */
export function HistoryCard({ entry, canScroll }: Props) {
  const styles = useStyles();
  const { width } = useFrameSize();
  const media = entry.journalEntries.flatMap((one) => one.media);
  const note = entry.journalEntries[0]?.body;
  const isBlank = entry.tableData.every(
    ({ values, hidden }) => hidden || values.every((value) => shown(value) === '-'),
  );
  return (
    <Card style={styles.card}>
      {entry.completionOnly ? <Completion entry={entry} /> : null}
      {entry.completionOnly || (entry.optedOut && isBlank) ? null : <Table canScroll={canScroll} entry={entry} />}
      {note ? (
        // The text alone: phones' screen readers would also read the icon.
        <Text aria-label={oneLine(readMentions(note))} size="small">
          <GlyphIcon name="journal" size={10} /> "{oneLine(readMentions(note))}"
        </Text>
      ) : null}
      {media.length ? (
        <MediaStrip
          captionOf={({ title, type }) => title || type.toLowerCase()}
          media={media}
          tileWidth={width * 0.27}
        />
      ) : null}
      {entry.optedOut ? <Fact name="Opted out: " text={entry.optedOutReason} /> : null}
      {entry.optedOut && entry.substitutedExerciseName ? (
        <Fact name="Substituted From: " text={entry.substitutedExerciseName} />
      ) : null}
    </Card>
  );
}

const Fact = ({ name, text }: { name: string; text: string | undefined }) => (
  <Text size="small">
    <Text size="small" fontWeight="700">
      {name}
    </Text>
    {text}
  </Text>
);

function Completion({ entry }: { entry: WorkoutHistoryEntry }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.completion}>
      <View
        accessible
        aria-label={entry.fullyCompleted ? 'Done' : 'Not done'}
        role="img"
        style={[styles.mark, entry.fullyCompleted ? styles.done : null]}
      >
        <GlyphIcon color={entry.fullyCompleted ? 'white' : colors.text} name="checkmark" size={13} />
      </View>
      <Text style={styles.completionText}>{entry.completionOnlyText}</Text>
    </View>
  );
}

/** A row for each measure, a column for each set. */
function Table({ entry, canScroll }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const [isWhole, setIsWhole] = useState(false);
  const [room, setRoom] = useState(0);
  const lines = entry.tableData.filter(({ hidden }) => isWhole || !hidden);
  const longest = Math.max(0, ...lines.flatMap(({ values }) => values.map((value) => shown(value).length)));
  const cell = { width: Math.max(50, longest * 10 + 10) };
  const name = { width: isWhole ? 120 : 72 };
  const isWide = room > 0 && name.width + Math.max(0, ...lines.map(({ values }) => values.length)) * cell.width > room;
  return (
    <>
      <View onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}>
        <ScrollView
          contentContainerStyle={isWide && styles.beforeEdge}
          horizontal
          scrollEnabled={canScroll}
          scrollsToTop={false}
        >
          <View>
            {lines.map(({ valueName, values }) => (
              <View key={valueName} style={styles.line}>
                <Text size="caption" fontWeight="800" numberOfLines={2} style={[styles.name, name]}>
                  {valueName}
                </Text>
                {values.map((value, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: a set is known by its place only
                  <Text key={index} style={[styles.cell, cell]}>
                    {shown(value)}
                  </Text>
                ))}
              </View>
            ))}
          </View>
        </ScrollView>
        {isWide ? (
          <LinearGradient colors={[`${colors.card}00`, colors.card]} end={right} start={left} style={styles.edge} />
        ) : null}
      </View>
      {entry.tableData.some(({ hidden }) => hidden) ? (
        <Pressable aria-expanded={isWhole} onPress={() => setIsWhole(!isWhole)} style={styles.more}>
          <Text size="small" fontWeight="600">
            Additional Information
          </Text>
          <GlyphIcon name={isWhole ? 'up-arrow' : 'down-arrow'} size={14} />
        </Pressable>
      ) : null}
    </>
  );
}

/** Rounds to two decimals. */
export function shown(value: string | number | null): string {
  if (value === null || value === '') return '-';
  const number = readNumber(String(value));
  return isNumber(value) && !Number.isNaN(number) ? String(Math.round(number * 100) / 100) : String(value);
}

const EDGE = 48;
const left = { x: 0, y: 0 };
const right = { x: 1, y: 0 };

const useStyles = themed(({ colors }) => ({
  card: { flex: 1, gap: 12, padding: 12 },
  line: { alignItems: 'center', flexDirection: 'row', minHeight: 32 },
  name: { textTransform: 'uppercase' },
  cell: { fontSize: textSize.large, textAlign: 'center' },
  // A shadow from which the last set comes out, as more follow.
  edge: { bottom: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0, width: EDGE },
  beforeEdge: { paddingRight: EDGE },
  more: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 8,
    justifyContent: 'flex-start',
    marginVertical: -8,
  },
  completion: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  completionText: { flex: 1 },
  mark: {
    alignItems: 'center',
    borderColor: colors.text,
    borderRadius: radius.round,
    borderWidth: 1,
    height: 26,
    justifyContent: 'center',
    width: 26,
  },
  done: { backgroundColor: colors.green, borderColor: colors.green },
}));
