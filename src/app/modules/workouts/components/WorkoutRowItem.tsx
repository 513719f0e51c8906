import { Pressable, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { useTap } from '@/shared/useTap';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import type { ItemRow } from '../dayRows';
import { getCacheValueByKey, isItemCompleted, keyOfItem } from '../formCache';
import type { WorkoutItem } from '../types';
import { useOpenItem } from '../useOpenItem';
import type { UserDay } from '../userDay';
import { ItemMark } from './ItemMark';
import { WorkoutListMedia } from './WorkoutListMedia';

type Props = { row: ItemRow; day: UserDay; isNext: boolean };

/** An item of the day. It opens with a press. */
export function WorkoutRowItem({ row, day, isNext }: Props) {
  const styles = useStyles();
  const { item, sectionIndex, itemIndex, next, isInSession } = row;
  const openItem = useOpenItem();
  const tap = useTap(() => openItem(item, sectionIndex, itemIndex));
  const entry = useAppSelector(getCacheValueByKey(keyOfItem(item, day)));
  const isCompleted = isItemCompleted(item, entry);
  const subTitle = oneLine(item.subTitle);
  const journal = oneLine(item.journalEntries?.[0]?.body);
  const media = item.journalEntries?.flatMap((one) => one.media ?? []) ?? [];
  const isSuperset = next?.groupingLetter && next.groupingLetter === item.groupingLetter;

  return (
    <View style={isInSession && [styles.inSession, !next && styles.lastInSession]}>
      {next ? (
        <View style={[styles.line, isSuperset && { backgroundColor: item.groupingColorCode ?? undefined }]} />
      ) : null}
      <Pressable
        {...tap}
        aria-label={[item.title, subTitle, isCompleted && 'completed'].filter(Boolean).join(', ')}
        role="button"
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <ItemMark isCompleted={isCompleted} isNext={isNext} item={item} />
        <View style={styles.texts}>
          <Text fontSize={18} fontWeight="700" numberOfLines={1} style={isCompleted && styles.done}>
            {item.title}
          </Text>
          {subTitle ? (
            <Text numberOfLines={1} style={styles.subTitle}>
              {subTitle}
            </Text>
          ) : null}
          <ItemNote isCompleted={isCompleted} item={item} />
          {journal ? <Line glyph="journal" text={`"${journal}"`} /> : null}
        </View>
        {isNext ? <GlyphIcon name="right-arrow" size={18} style={styles.arrow} /> : null}
      </Pressable>
      {media.length > 0 ? (
        <View style={styles.media}>
          <WorkoutListMedia media={media} />
        </View>
      ) : null}
    </View>
  );
}

/** Why an item was left out, or what stands in its way. */
function ItemNote({ item, isCompleted }: { item: WorkoutItem; isCompleted: boolean }) {
  const { colors } = useTheme();
  const { admin } = useCurrentUser();
  if (item.optedOut) return <Line colour={colors.red} text={`Opted out: ${item.optedOutReason ?? ''}`} />;
  if (isCompleted) return null;
  if (item.completionRequired) return <Line glyph="lock" text="Unlocks the rest of the day" />;
  if (item.coachCompletionOnly && !admin) return <Line glyph="lock" text="Coach Input" />;
  return null;
}

function Line({ glyph, text, colour }: { glyph?: 'journal' | 'lock'; text: string; colour?: string }) {
  const styles = useStyles();
  return (
    <View style={styles.note}>
      {glyph ? <GlyphIcon color={styles.noteText.color} name={glyph} size={13} /> : null}
      <Text fontSize={14} numberOfLines={1} style={[styles.noteText, colour ? { color: colour } : null]}>
        {text}
      </Text>
    </View>
  );
}

const oneLine = (text = '') => text.replace(/[\r\n]+/g, ' ');

const MARK = 44;

const useStyles = themed(({ colors, isDarkMode }) => ({
  row: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 16,
    minHeight: 72,
    outlineColor: colors.focus[0],
    outlineOffset: -2,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 1 },
  done: { color: colors.lightText[1] },
  subTitle: { color: colors.lightText[1] },
  note: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  noteText: { color: colors.lightText[1], flexShrink: 1 },
  arrow: { color: colors.lightText[0] },
  media: { paddingBottom: 12, paddingLeft: 16 + MARK + 16 },
  // From the middle of this mark to that of the next one, behind both.
  line: {
    backgroundColor: isDarkMode ? colors.background[6] : colors.border,
    bottom: -20,
    left: 16 + MARK / 2 - 1,
    position: 'absolute',
    top: 36,
    width: 2,
  },
  inSession: {
    backgroundColor: isDarkMode ? colors.background[1] : colors.background[3],
    marginHorizontal: 16,
  },
  lastInSession: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16, marginBottom: 8 },
}));
