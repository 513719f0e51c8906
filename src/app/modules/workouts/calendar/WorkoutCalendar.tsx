import { useEffect, useRef } from 'react';
import { ActivityIndicator, ScrollView, View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Carousel, type CarouselHandle } from '@/shared/ui/sideways/Carousel';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppSelector } from '@/store/hooks';

import { TrainingTitle } from '../athlete/TrainingTitle';
import { Month } from './Month';
import { MonthSelector } from './MonthSelector';
import { CALENDAR_NOT_LOADED } from './useCalendarDays';
import { useCalendarPage, useMonthRecords } from './useCalendarPage';

/** The month calendar. */
export function WorkoutCalendar() {
  const styles = useStyles();
  const { width } = useFrameSize();
  const { months, index, showPage } = useCalendarPage();
  const pager = useRef<CarouselHandle>(null);
  const days = useMonthRecords(months[index] ?? '');
  useEffect(() => pager.current?.scrollToIndex(index), [index]);

  return (
    <ScrollView style={styles.page}>
      <TrainingTitle title="Workout Calendar" />
      <OfflineDisabled>
        <MonthSelector />
        {days.hasFailed ? <PartNotLoaded onRetry={days.reload} text={CALENDAR_NOT_LOADED} /> : <Progress />}
        <View style={styles.weekdays}>
          {['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'].map((name) => (
            <Text size="large" key={name} style={styles.weekday}>
              {name}
            </Text>
          ))}
        </View>
        <Carousel
          data={months}
          initialIndex={index}
          itemWidth={width}
          keyExtractor={(month) => month}
          onIndexChange={showPage}
          ref={pager}
          renderItem={({ item }) => <Month isInView={item === months[index]} month={item} />}
          snap
        />
      </OfflineDisabled>
    </ScrollView>
  );
}

/** Shows that the days are loading, or can't. */
function Progress() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { isConnected, offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isLoading = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.days.isLoading);
  return (
    <>
      {offlineOrOfflineModeOn ? (
        <View style={styles.offline}>
          <GlyphIcon name="offline" size={12} />
          <Text>Only today is available while offline</Text>
        </View>
      ) : null}
      <View style={styles.progress}>{isConnected && isLoading ? <ActivityIndicator color={colors.text} /> : null}</View>
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  weekdays: { flexDirection: 'row', marginBottom: 8, paddingHorizontal: 15 },
  weekday: { flex: 1, textAlign: 'center' },
  offline: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'center', marginTop: 8 },
  progress: { height: 20, justifyContent: 'center' },
}));
