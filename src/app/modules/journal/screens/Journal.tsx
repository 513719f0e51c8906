import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, Animated, View } from 'react-native';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/List';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { PageHeaderText } from '@/shared/ui/PageHeaderText';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useLoaded } from '@/shared/useLoaded';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { JournalEntry } from '../components/JournalEntry';
import { JournalPageSwitcher } from '../components/JournalPageSwitcher';
import { journalQuestion } from '../journalQuestion';
import { fetchJournalEntries } from '../operations';
import type { JournalEntryRecord } from '../types';

const SWITCHER = 50;

/** The entries of a journal, or of all athletes. */
export function Journal() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const page = useAppSelector(({ journal }) => journal.data.currentPage);
  const question = useAppSelector(journalQuestion);
  const next = useAppSelector(({ journal }) => journal.data.journalEntriesData.next);
  const { data, hasFailed, reload } = useLoaded(
    ({ journal }) => journal.data.journalEntriesData,
    question,
    () => fetchJournalEntries(),
  );
  const loadMore = () => {
    if (next && !offlineOrOfflineModeOn) void dispatch(fetchJournalEntries(next));
  };

  // Private entries come with all athletes' ones, and count in their pages.
  const entries = page === 'All Athletes' ? data?.filter((entry) => entry.private === false) : data;
  const isBlank = entries?.length === 0 && next !== undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may hold nothing to show
  useEffect(() => {
    if (isBlank) loadMore();
  }, [isBlank, next]);

  const list = useRef<FlashListRef<JournalEntryRecord>>(null);
  const toTop = () => void list.current?.scrollToOffset({ animated: true, offset: 0 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: other entries are read from their first
  useEffect(() => void list.current?.scrollToOffset({ animated: false, offset: 0 }), [question]);

  const handleHeaderScroll = useFadingTitle('Journal');
  const [titleHeight, setTitleHeight] = useState(0);
  const [scrolled] = useState(() => new Animated.Value(0));
  const hasPages = Boolean(admin);
  return (
    <View style={styles.page}>
      <List
        data={entries ?? []}
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          hasFailed ? (
            <NotLoaded onRetry={reload} text="The journal could not be loaded." />
          ) : entries && !isBlank ? (
            <Nothing />
          ) : (
            <Placeholders />
          )
        }
        ListFooterComponent={entries?.length ? <Footer isEnd={!next} /> : null}
        ListHeaderComponent={
          <View style={[styles.head, hasPages && styles.aboveSwitcher]}>
            <View onLayout={({ nativeEvent }) => setTitleHeight(nativeEvent.layout.height)}>
              <PageHeaderText>Journal</PageHeaderText>
            </View>
          </View>
        }
        onEndReached={loadMore}
        onRefresh={reload}
        onScroll={(event) => {
          scrolled.setValue(event.nativeEvent.contentOffset.y);
          handleHeaderScroll(event);
        }}
        ref={list}
        renderItem={({ item }) => <JournalEntry entry={item} key={item.id} />}
      />
      {hasPages ? (
        <Animated.View
          style={[
            styles.switcher,
            {
              transform: [
                {
                  translateY: scrolled.interpolate({
                    extrapolateRight: 'clamp',
                    inputRange: [0, titleHeight || 1],
                    outputRange: [titleHeight, 0],
                  }),
                },
              ],
            },
          ]}
        >
          <JournalPageSwitcher onChosenAgain={toTop} />
        </Animated.View>
      ) : null}
      {page === 'All Athletes' ? null : (
        <Pressable aria-label="Add an entry" onPress={() => dispatch(setEntryForm({ page }))} style={styles.add}>
          <GlyphIcon color="white" name="plus" size={25} />
        </Pressable>
      )}
    </View>
  );
}

function Nothing() {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.nothing}>
      <GlyphIcon color={colors.quiet} name="journal" size={65} />
      <Text color={colors.quiet} size="large">
        No Journal Entries Found
      </Text>
    </View>
  );
}

function Footer({ isEnd }: { isEnd: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.footer}>
      {isEnd ? (
        <Text color={colors.quiet} fontWeight="700" size="small">
          End of Entries
        </Text>
      ) : (
        <ActivityIndicator color={colors.text} size="large" />
      )}
    </View>
  );
}

const Placeholders = () => (
  <Shimmer>
    {[1, 2, 3].map((key) => (
      <Placeholder key={key} />
    ))}
  </Shimmer>
);

function Placeholder() {
  const styles = useStyles();
  return (
    <View style={styles.coming}>
      <ShimmerBar height={16} width="35%" />
      <ShimmerBar height={16} width="50%" />
      <ShimmerBar height={14} width="95%" />
      <ShimmerBar height={14} width="90%" />
      <ShimmerBar height={14} width="60%" />
      <View style={styles.writer}>
        <ShimmerBar height={14} width={80} />
        <ShimmerBar height={36} width={36} />
      </View>
    </View>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  page: { backgroundColor: isDarkMode ? colors.page : colors.ground, flex: 1 },
  head: { backgroundColor: colors.page },
  aboveSwitcher: { marginBottom: 20, paddingBottom: SWITCHER },
  switcher: { backgroundColor: colors.page, left: 0, position: 'absolute', right: 0, top: 0 },
  add: {
    alignItems: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    bottom: 28,
    elevation: 6,
    height: 56,
    position: 'absolute',
    right: 20,
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.25,
    shadowRadius: 8,
    width: 56,
  },
  nothing: { alignItems: 'center', gap: 16, paddingTop: '35%' },
  footer: { alignItems: 'center', paddingBottom: 110, paddingTop: 24 },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, gap: 12, marginBottom: 20, padding: 16 },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'flex-end' },
}));
