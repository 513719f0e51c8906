import { View } from 'react-native';

import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { Exercise } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ListEnd } from '@/shared/ui/lists/ListEnd';
import { TitledList } from '@/shared/ui/lists/TitledList';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Shimmer, ShimmerBar } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useAppSelector, useCurrentUser } from '@/store/hooks';

import { fetchLeaderboard } from '../leaderboardOperations';
import { isNarrowed, leaderboardQuestion } from '../leaderboardQuestion';
import { OwnRanking, Podium } from './Podium';
import { RankColumns, RankRow } from './RankRow';

/** The first place, the user's own, and the others below. */
export function Ranking({ exercise }: { exercise: Exercise }) {
  const styles = useStyles();
  const { id: userId } = useCurrentUser();
  const question = useAppSelector(leaderboardQuestion);
  const {
    data: results,
    hasFailed,
    reload,
    ...pages
  } = useLoadedPages(({ leaderboard }) => leaderboard.data.leaderboardResults, question, fetchLeaderboard);
  const [first, ...others] = results ?? [];
  const own = results?.find((result) => result.userId === userId);
  // A single row is no table.
  const rows = others.length > 1 ? others : [];
  return (
    <TitledList
      contentContainerStyle={styles.content}
      data={rows}
      // A new key scrolls the list back to its top.
      key={question}
      keyExtractor={(result) => String(result.userId)}
      ListEmptyComponent={
        hasFailed ? (
          <NotLoaded onRetry={reload} text="The leaderboard could not be loaded." />
        ) : results ? (
          <LimitedRankings exercise={exercise} hasResults={first !== undefined} />
        ) : (
          <ComingRanking />
        )
      }
      ListFooterComponent={rows.length ? <ListEnd list={pages} text="End of list" /> : null}
      onRefresh={reload}
      pages={pages}
      renderItem={({ item }) => <RankRow result={item} />}
      title="Leaderboard"
    >
      <Text fontWeight="700" numberOfLines={2} size="title" style={styles.name}>
        {exercise.name}
      </Text>
      {first ? <Podium result={first} /> : null}
      {own ? <OwnRanking result={own} /> : null}
      {rows.length ? <RankColumns /> : null}
    </TitledList>
  );
}

function LimitedRankings({ exercise, hasResults }: { exercise: Exercise; hasResults: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const filters = useAppSelector(({ leaderboard }) => leaderboard.data.appliedFilters);
  return (
    <View style={styles.limited}>
      <GlyphIcon color={colors.hint} name="warning" size={40} />
      <Text color={colors.quiet} size="large" textAlign="center">
        {`${hasResults ? 'Limited' : 'No'} rankings available for ${exercise.name} ${isNarrowed(filters) ? 'with the applied filters' : ''}`}
      </Text>
    </View>
  );
}

function ComingRanking() {
  const styles = useStyles();
  return (
    <Shimmer isPage>
      <View style={styles.comingPodium} />
      {[140, 110, 160, 120, 150, 130].map((width) => (
        <View key={width} style={styles.coming}>
          <ShimmerBar height={16} width={20} />
          <ShimmerBar height={46} width={46} />
          <ShimmerBar height={16} width={width} />
        </View>
      ))}
    </Shimmer>
  );
}

const useStyles = themed(({ colors }) => ({
  content: { paddingBottom: 100 },
  name: { marginBottom: 12, marginHorizontal: 16 },
  limited: { alignItems: 'center', gap: 16, paddingHorizontal: 32, paddingVertical: 48 },
  comingPodium: { backgroundColor: colors.panel, height: 110 },
  coming: { alignItems: 'center', flexDirection: 'row', gap: 16, height: 68, paddingHorizontal: 16 },
}));
