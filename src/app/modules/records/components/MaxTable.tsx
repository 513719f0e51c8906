import { LinearGradient } from 'expo-linear-gradient';
import { View } from 'react-native';

import { raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/lists/List';
import { PopupMenu } from '@/shared/ui/PopupMenu';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch } from '@/store/hooks';

import { setMaxAsActive, setMaxAsArchived } from '../maxesOperations';
import type { MaxSubject } from '../maxPaths';
import type { MaxHistoryEntry } from '../types';

type Props = {
  /** Undefined while they load. */
  entries: readonly MaxHistoryEntry[] | undefined;
  subject: MaxSubject;
  /** Whether the rows have a menu. */
  mayChange: boolean;
  /** Shows why a change failed. */
  tell: (text: string) => void;
  /** New maxes that are on their way, shown above the entries. */
  sent: readonly string[];
};

/** The entries of a history, newest first. */
export function MaxTable({ entries, sent, ...changes }: Props) {
  const { mayChange } = changes;
  const styles = useStyles();
  const { colors } = useTheme();
  const title = (text: string, style: object) => (
    <Text color={colors.quiet} fontWeight="600" size="small" style={style}>
      {text}
    </Text>
  );
  return (
    <>
      <View style={styles.columns}>
        {title('Result', mayChange ? styles.result : styles.half)}
        {title('Date', mayChange ? styles.date : styles.half)}
        {mayChange ? <View style={styles.menu} /> : null}
      </View>
      <List
        data={entries ?? []}
        drawDistance={150}
        extraData={mayChange}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={entries ? null : <ComingEntries />}
        ListFooterComponent={
          entries ? (
            <Text color={colors.quiet} fontWeight="700" size="small" style={styles.end}>
              End of Maxes/PRs
            </Text>
          ) : null
        }
        ListHeaderComponent={
          <View aria-live="polite">
            {sent.map((value, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they have no state
              <View key={place} style={[styles.row, styles.pale]}>
                <Text style={styles.result}>{value}</Text>
                <Text style={styles.date}>Sending…</Text>
                <View style={styles.menu} />
              </View>
            ))}
          </View>
        }
        renderItem={({ item }) => <Entry {...changes} entry={item} key={item.id} />}
      />
    </>
  );
}

function Entry({ entry, subject, mayChange, tell }: Omit<Props, 'entries' | 'sent'> & { entry: MaxHistoryEntry }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const { isRunning, run } = useOneAtATime();
  const { id, value, dateSet, isCurrentMax } = entry;
  const change = (operation: typeof setMaxAsActive) => () =>
    void run(async () => {
      const outcome = await dispatch(operation(subject, id));
      if (outcome.status === 'failed') tell(outcome.text);
    });
  return (
    <View style={[styles.row, isCurrentMax && styles.current]}>
      {isCurrentMax ? (
        <>
          <Edge style={styles.top} />
          <Edge style={styles.bottom} />
        </>
      ) : null}
      <View style={[styles.value, mayChange ? styles.result : styles.half]}>
        {isCurrentMax ? <GlyphIcon color={colors.ownGradient[1]} name="star" size={16} /> : null}
        <Text fontWeight={isCurrentMax ? '600' : undefined} numberOfLines={2} style={styles.text}>
          {value}
        </Text>
      </View>
      <Text style={mayChange ? styles.date : styles.half}>{dateSet}</Text>
      {mayChange ? (
        <PopupMenu
          isBusy={isRunning}
          items={[
            { glyph: 'star', label: 'Set as Current Max', onPress: change(setMaxAsActive) },
            { glyph: 'download', label: 'Archive', onPress: change(setMaxAsArchived) },
          ]}
          label={`Change ${value} of ${dateSet}`}
          style={styles.menu}
        >
          <GlyphIcon color={colors.hint} name="dots" size={20} style={styles.dots} />
        </PopupMenu>
      ) : null}
    </View>
  );
}

function ComingEntries() {
  const styles = useStyles();
  return (
    <Shimmer>
      {[1, 2, 3, 4, 5].map((key) => (
        <View key={key} style={styles.row}>
          <View style={styles.result}>
            <ShimmerBar height={16} width="55%" />
          </View>
          <View style={styles.date}>
            <ShimmerBar height={16} width="60%" />
          </View>
        </View>
      ))}
    </Shimmer>
  );
}

function Edge({ style }: { style: object }) {
  const { colors } = useTheme();
  return <LinearGradient colors={colors.ownGradient} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={style} />;
}

const MENU = 44;
const edge = { height: 2, left: 0, position: 'absolute', right: 0 } as const;

const useStyles = themed(({ colors }) => ({
  columns: {
    borderBottomColor: colors.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  row: { alignItems: 'center', flexDirection: 'row', minHeight: 52, paddingHorizontal: 16 },
  current: { backgroundColor: colors.card, marginVertical: 4, ...raised },
  pale: { opacity: 0.5 },
  top: { ...edge, top: 0 },
  bottom: { ...edge, bottom: 0 },
  value: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  text: { flexShrink: 1 },
  result: { flex: 11, paddingRight: 8 },
  date: { flex: 9 },
  half: { flex: 1, paddingRight: 8 },
  menu: { width: MENU },
  dots: { alignSelf: 'flex-end' },
  end: { paddingBottom: 110, paddingTop: 24, textAlign: 'center' },
}));
