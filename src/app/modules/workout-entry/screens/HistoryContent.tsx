import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import {
  fetchMoreWorkoutHIstoryByExerciseId,
  fetchWorkoutHIstoryByExerciseId,
  type WorkoutHistoryEntry,
} from '@/modules/workouts';
import { formatDay } from '@/shared/dates';
import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { List } from '@/shared/ui/List';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { HistoryCard } from '../components/HistoryCard';
import { openEntry } from '../entry';

/** What was done before for the exercise of the open item. */
export function HistoryContent() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const exercise = useAppSelector(openEntry)?.item.exercise;
  const entries = useAppSelector(({ workouts }) => workouts.data.workoutHistory);
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isWorkoutHistoryLoading);
  const [isFlicking, setIsFlicking] = useState(false);
  const navigation = useNavigation();
  useReload(exercise?.id, offlineOrOfflineModeOn);

  const name = exercise?.name ?? '';
  const title = name.length > 26 ? `${name.slice(0, 26)}...` : name;
  const handleScroll = useFadingTitle(title);
  useLayoutEffect(() => {
    navigation.setOptions({ headerStyle: { backgroundColor: colors.background[4] } });
  }, [navigation, colors]);

  const header = (
    <View style={styles.header}>
      <Text fontSize={28} fontWeight="600" role="heading">
        History
      </Text>
      <Text fontSize={20} fontWeight="600">
        {name}
      </Text>
    </View>
  );
  if (offlineOrOfflineModeOn || (!isLoading && !entries.length)) {
    return (
      <View style={styles.page}>
        {header}
        <Text fontSize={18} fontWeight="700" style={styles.nothing}>
          {offlineOrOfflineModeOn ? 'Unavailable while offline' : 'No History Found'}
        </Text>
      </View>
    );
  }
  if (isLoading) {
    return (
      <View style={[styles.page, styles.loading]}>
        <ActivityIndicator aria-label="Loading" color={colors.text} size="large" />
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
        ListFooterComponent={exercise && <Footer exerciseId={exercise.id} />}
        ListHeaderComponent={header}
        onMomentumScrollBegin={() => setIsFlicking(true)}
        onMomentumScrollEnd={() => setIsFlicking(false)}
        onScroll={handleScroll}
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

/** The page opens with its first request on the way. Without a network that was lost, and the list is an older one. */
function useReload(exerciseId: number | undefined, isOffline: boolean) {
  const dispatch = useAppDispatch();
  const wasOffline = useRef(isOffline);
  useLayoutEffect(() => {
    if (wasOffline.current && !isOffline && exerciseId) void dispatch(fetchWorkoutHIstoryByExerciseId(exerciseId));
    wasOffline.current = isOffline;
  }, [dispatch, exerciseId, isOffline]);
}

const yearOf = (entry?: WorkoutHistoryEntry) => entry?.dateCompleted.slice(0, 4);

function DateColumn({ entry: { dateCompleted: day }, hasYear }: { entry: WorkoutHistoryEntry; hasYear: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.date}>
      <Text fontSize={24} fontWeight="800">
        {formatDay(day, 'D')}
      </Text>
      <Text style={styles.dateText}>{formatDay(day, 'MMM')}</Text>
      <Text color={colors.lightText[1]} style={styles.dateText}>
        {formatDay(day, 'ddd')}
      </Text>
      {hasYear ? <Text style={styles.dateText}>{formatDay(day, 'YYYY')}</Text> : null}
    </View>
  );
}

function Footer({ exerciseId }: { exerciseId: number }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isEnd = useAppSelector(({ workouts }) => workouts.data.isEndOfWorkoutHistoryList);
  const isLoading = useAppSelector(({ workouts }) => workouts.ui.isMoreWorkoutHistoryLoading);
  return (
    <View style={styles.footer}>
      {isEnd ? (
        <Text fontWeight="700" textAlign="center">
          End of Workout History
        </Text>
      ) : (
        <Button
          isLoading={isLoading}
          label="Load More"
          onPress={() => dispatch(fetchMoreWorkoutHIstoryByExerciseId(exerciseId))}
        />
      )}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.background[4], flex: 1 },
  loading: { justifyContent: 'center' },
  header: { gap: 4, paddingBottom: 16, paddingHorizontal: 16 },
  nothing: { marginTop: '30%', textAlign: 'center' },
  row: { flexDirection: 'row', paddingBottom: 16, paddingRight: 16 },
  date: { alignItems: 'center', paddingTop: 12, width: '20%' },
  dateText: { fontSize: 14, fontWeight: '600', textTransform: 'uppercase' },
  footer: { padding: 16 },
}));
