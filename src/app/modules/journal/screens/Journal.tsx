import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { View } from 'react-native';

import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { themed, useTheme } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { TitledList } from '@/shared/ui/lists/TitledList';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { VSpace } from '@/shared/ui/VSpace';
import { useOnChange } from '@/shared/useOnChange';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setEntryForm } from '../actions';
import { JournalEntry } from '../components/JournalEntry';
import { JournalPageSwitcher } from '../components/JournalPageSwitcher';
import { SentEntries } from '../components/SentEntries';
import { journalQuestion } from '../journalQuestion';
import { fetchJournalEntries } from '../operations';
import type { JournalEntryRecord } from '../types';

/** The entries of a journal, or of all athletes. */
export function Journal() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin, id: userId } = useCurrentUser();
  const page = useAppSelector(({ journal }) => journal.data.currentPage);
  const question = useAppSelector(journalQuestion);
  const { data, hasFailed, reload, ...pages } = useLoadedPages(
    ({ journal }) => journal.data.journalEntriesData,
    question,
    fetchJournalEntries,
  );

  // The service also sends private entries of the athletes, so a page may have nothing to show.
  const entries = page === 'All Athletes' ? data?.filter((entry) => entry.private === false) : data;
  const isBlank = entries?.length === 0 && pages.hasMore;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may hold nothing to show
  useEffect(() => {
    if (isBlank) pages.loadMore();
  }, [isBlank, pages.canLoadMore]);

  const end = <ListEnd list={pages} text="End of Entries" />;

  const list = useRef<FlashListRef<JournalEntryRecord>>(null);
  const toTop = (animated = true) => void list.current?.scrollToOffset({ animated, offset: 0 });
  // Shows the user his new entry, which comes first. Any other way of scrolling ends as the list keeps in view what
  // showed before.
  const newest = entries?.[0];
  useOnChange(newest?.id, (id = 0, before = 0) => {
    const { current } = list;
    // An older one comes first once those above it have been deleted.
    if (newest?.createdByUserId !== userId || id < before) return;
    void current?.scrollToIndex({ animated: false, index: 0, viewOffset: -current.getFirstItemOffset() });
  });
  // Another journal or filter starts at the top.
  useOnChange(question, () => toTop(false));

  return (
    <View style={styles.page}>
      {page === 'All Athletes' ? null : (
        <FloatingButton glyph="plus" label="Add an entry" onPress={() => dispatch(setEntryForm({ page }))} />
      )}
      <TitledList
        data={entries ?? []}
        hasTallRows
        keyExtractor={({ id }) => String(id)}
        ListEmptyComponent={
          hasFailed ? (
            <NotLoaded onRetry={reload} text="The journal could not be loaded." />
          ) : isBlank ? (
            end
          ) : entries ? (
            <Nothing />
          ) : (
            <Placeholders />
          )
        }
        ListFooterComponent={entries?.length ? end : null}
        onRefresh={reload}
        pages={pages}
        pinned={admin ? <JournalPageSwitcher onChosenAgain={toTop} /> : null}
        ref={list}
        renderItem={({ item }) => <JournalEntry entry={item} key={item.id} />}
        title="Journal"
      >
        {admin ? <VSpace h={20} /> : null}
        {page === 'All Athletes' ? null : <SentEntries page={page} />}
      </TitledList>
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

const Placeholders = () => (
  <Shimmer isPage>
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
  nothing: { alignItems: 'center', gap: 16, paddingTop: '35%' },
  coming: { backgroundColor: isDarkMode ? colors.card : colors.page, gap: 12, marginBottom: 20, padding: 16 },
  writer: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'flex-end' },
}));
