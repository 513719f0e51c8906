import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { fetchWorkoutHIstoryByExerciseId, type WorkoutHistoryEntry, workoutHistoryPath } from '@/modules/workouts';
import { useLoadedPages } from '@/shared/loading/useLoadedPages';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { useHeaderOnGround } from '@/shared/navigation/useHeaderOnGround';
import { textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { List } from '@/shared/ui/lists/List';
import { MoreButton } from '@/shared/ui/lists/MoreButton';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Spinner } from '@/shared/ui/Spinner';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { HistoryCard } from '../components/HistoryCard';
import { openItemOf } from '../openItem';

/** Earlier results in the open item's exercise. */
export function HistoryContent() {
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const exercise = useAppSelector(openItemOf)?.item.exercise;
  const {
    data: entries,
    hasFailed,
    reload,
    ...further
  } = useLoadedPages(
    ({ workouts }) => workouts.data.workoutHistory,
    useAppSelector(workoutHistoryPath),
    fetchWorkoutHIstoryByExerciseId,
  );
  const [isFlicking, setIsFlicking] = useState(false);

  const name = exercise?.name ?? '';
  const title = name.length > 26 ? `${name.slice(0, 26)}...` : name;
  const handleScroll = useFadingTitle(title);
  useHeaderOnGround();

  const header = (
    <View style={styles.header}>
      <Text size="page" fontWeight="600" role="heading">
        History
      </Text>
      <Text size="title" fontWeight="600">
        {name}
      </Text>
    </View>
  );
  if (offlineOrOfflineModeOn || hasFailed || entries?.length === 0) {
    return (
      <View style={styles.page}>
        {header}
        {entries && !offlineOrOfflineModeOn ? (
          <Text fontWeight="700" size="title" style={styles.nothing}>
            No History Found
          </Text>
        ) : (
          <NotLoaded onRetry={reload} text="The history could not be loaded." />
        )}
      </View>
    );
  }
  if (!entries) {
    return (
      <View style={[styles.page, styles.loading]}>
        <Spinner />
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <List
        contentContainerStyle={{ paddingBottom: Math.max(bottom, 16) }}
        data={entries}
        extraData={isFlicking}
        keyExtractor={(_, index) => String(index)}
        ListFooterComponent={
          <View style={styles.footer}>
            <MoreButton {...further} label="Load More" text="More could not be loaded." />
            {further.hasMore ? null : (
              <Text fontWeight="700" textAlign="center">
                End of Workout History
              </Text>
            )}
          </View>
        }
        ListHeaderComponent={header}
        onMomentumScrollBegin={() => setIsFlicking(true)}
        onMomentumScrollEnd={() => setIsFlicking(false)}
        onScroll={(event) => {
          handleScroll(event);
          further.onScroll(event);
        }}
        renderItem={({ item, index }) => (
          <View key={index} style={styles.row}>
            <DateColumn entry={item} hasYear={yearOf(item) !== yearOf(entries[index - 1])} />
            <HistoryCard canScroll={!isFlicking} entry={item} />
          </View>
        )}
      />
    </View>
  );
}

const yearOf = (entry?: WorkoutHistoryEntry) => entry?.dateCompleted.slice(0, 4);

function DateColumn({ entry: { dateCompleted: day }, hasYear }: { entry: WorkoutHistoryEntry; hasYear: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.date}>
      <Text size="heading" fontWeight="800">
        {formatDay(day, 'D')}
      </Text>
      <Text style={styles.dateText}>{formatDay(day, 'MMM')}</Text>
      <Text color={colors.quiet} style={styles.dateText}>
        {formatDay(day, 'ddd')}
      </Text>
      {hasYear ? <Text style={styles.dateText}>{formatDay(day, 'YYYY')}</Text> : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground, flex: 1 },
  loading: { justifyContent: 'center' },
  header: { gap: 4, paddingBottom: 16, paddingHorizontal: 16 },
  nothing: { marginTop: '30%', textAlign: 'center' },
  row: { flexDirection: 'row', paddingBottom: 16, paddingRight: 16 },
  date: { alignItems: 'center', paddingTop: 12, width: '20%' },
  dateText: { fontSize: textSize.small, fontWeight: '600', textTransform: 'uppercase' },
  footer: { padding: 16 },
}));
