import { useRef } from 'react';
import { Animated, View, type ViewStyle } from 'react-native';

import { ExertionBadge, reloadExertionScore } from '@/modules/wearables';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { ScrollPage } from '@/shared/ui/lists/ScrollPage';
import { SwipeArea } from '@/shared/ui/sideways/SwipeArea';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { NoResults } from '../components/NoResults';
import { nameOfDay, shownDay } from './chosenDay';
import { NoDay } from './NoDay';
import { useDaySlide } from './useDaySlide';
import { useWorkouts } from './useWorkouts';
import { WorkoutRows } from './WorkoutRows';

/** The workouts of the day. A swipe goes to the day before or after. */
export function WorkoutList() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { handleMoveDate, handleRefreshDay } = useWorkouts();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const date = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate);
  const day = useAppSelector(shownDay);
  const hasItems = day !== undefined && day.sections.length > 0;
  const name = useAppSelector(nameOfDay);
  const slide = useDaySlide();
  const scrolledAt = useRef(0);
  const stopsPage = useRef(false);

  // A touch that stops the scrolling is no swipe.
  const move = (by: 1 | -1) => () => {
    if (!stopsPage.current) handleMoveDate(by);
  };
  const noteTouch = () => {
    stopsPage.current = Date.now() - scrolledAt.current < 150;
    return false;
  };

  return (
    <SwipeArea onSwipeLeft={move(1)} onSwipeRight={move(-1)} style={styles.page}>
      {offlineOrOfflineModeOn && hasItems ? (
        <View style={styles.offline}>
          <GlyphIcon name="offline" size={18} />
          <Text>Only today is available while offline</Text>
        </View>
      ) : null}
      <Animated.View onStartShouldSetResponderCapture={noteTouch} style={[styles.page, slide]}>
        <ScrollPage
          contentContainerStyle={styles.content}
          // A key, so that another day begins at its top.
          key={name}
          onRefresh={() => Promise.all([handleRefreshDay(), dispatch(reloadExertionScore())])}
          onScroll={() => {
            scrolledAt.current = Date.now();
          }}
          scrollEventThrottle={16}
          style={clearOfSheet}
        >
          {hasItems ? <WorkoutRows day={day} /> : day || offlineOrOfflineModeOn ? <NoResults /> : <NoDay />}
        </ScrollPage>
      </Animated.View>
      <ExertionBadge date={date} />
    </SwipeArea>
  );
}

/** The height of the session sheet, which lies over the page's end. */
const SHEET = 165;
// Browsers scroll a focused row clear of the sheet.
const clearOfSheet = { scrollPaddingBottom: SHEET } as ViewStyle;

const useStyles = themed(() => ({
  page: { flex: 1 },
  offline: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 40, justifyContent: 'center' },
  // Room to scroll the last row clear of what floats above the sheet. An empty day stands in the middle of what is left.
  content: { flexGrow: 1, paddingBottom: 300, paddingTop: 4 },
}));
