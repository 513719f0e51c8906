import type { FlashListRef } from '@shopify/flash-list';
import { useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, LayoutAnimation, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { List } from '@/shared/ui/List';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useSwipe } from '@/shared/useSwipe';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsExpandedWorkoutSectionList } from '../actions';
import { shownDay } from '../day/chosenDay';
import { type DayRow, dayRows, type SessionRow } from '../day/dayRows';
import { useDaySlide } from '../day/useDaySlide';
import { useWorkouts } from '../day/useWorkouts';
import { itemToDo } from '../items/itemToDo';
import { NoDay } from './NoDay';
import { NoResults } from './NoResults';
import { SectionRowItem } from './SectionRowItem';
import { WorkoutRowItem } from './WorkoutRowItem';

/** The work of the day. A swipe goes to the day before or after. */
export function WorkoutList() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { handleMoveDate, handleRefreshDay } = useWorkouts();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const day = useAppSelector(shownDay);
  const openSessions = useAppSelector(({ workouts }) => workouts.ui.isWorkoutSectionOpen);
  const next = useAppSelector(itemToDo);
  const slide = useDaySlide();
  const list = useRef<FlashListRef<DayRow>>(null);
  const scrolledAt = useRef(0);
  const stopsList = useRef(false);

  // A finger that stops a list on the run is no swipe.
  const move = (by: 1 | -1) => () => {
    if (!stopsList.current) handleMoveDate(by);
  };
  const swipe = useSwipe(move(1), move(-1), 4);
  const handleTouchStart = (event: GestureResponderEvent) => {
    stopsList.current = Date.now() - scrolledAt.current < 150;
    swipe.onTouchStart(event);
  };

  const [unfolded, setUnfolded] = useState<number>();
  const fold = ({ isOpen, sectionIndex, sessionKey }: SessionRow) => {
    list.current?.prepareForLayoutAnimationRender();
    LayoutAnimation.configureNext(LayoutAnimation.create(200, 'easeOut', 'opacity'));
    setUnfolded(isOpen ? undefined : sectionIndex);
    dispatch(setIsExpandedWorkoutSectionList(sessionKey, !isOpen));
  };

  const dayKey = day && `${day.loadedFor.userId} ${day.loadedFor.date} ${day.trueDayNum}`;
  const rows = day ? dayRows(day, openSessions) : [];
  // The first rows come at once, and those below them follow.
  const isSettled = useDeferredValue(day !== undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another day begins at its top
  useLayoutEffect(() => {
    list.current?.scrollToOffset({ animated: false, offset: 0 });
  }, [dayKey]);

  return (
    <View onTouchEnd={swipe.onTouchEnd} onTouchStart={handleTouchStart} style={styles.page}>
      {offlineOrOfflineModeOn ? (
        <View style={styles.offline}>
          <GlyphIcon name="offline" size={18} />
          <Text>Only today is available while offline</Text>
        </View>
      ) : null}
      <Animated.View style={[styles.page, slide]}>
        <List
          contentContainerStyle={styles.content}
          data={isSettled ? rows : rows.slice(0, 5)}
          drawDistance={300}
          getItemType={({ kind }) => kind}
          keyExtractor={({ key }) => key}
          ListEmptyComponent={day || offlineOrOfflineModeOn ? <NoResults /> : <NoDay />}
          maintainVisibleContentPosition={{ disabled: true }}
          onRefresh={handleRefreshDay}
          onScroll={() => {
            scrolledAt.current = Date.now();
          }}
          ref={list}
          renderItem={({ item: row }) => {
            if (!day) return null;
            if (row.kind === 'session') {
              const isNext = !row.isOpen && row.items.some(({ id }) => id === next);
              return <SectionRowItem day={day.loadedFor} isNext={isNext} onFold={fold} row={row} />;
            }
            const isUnfolding = row.isInSession && row.sectionIndex === unfolded;
            return (
              <WorkoutRowItem day={day.loadedFor} isNext={row.item.id === next} isUnfolding={isUnfolding} row={row} />
            );
          }}
        />
      </Animated.View>
    </View>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1 },
  offline: { alignItems: 'center', flexDirection: 'row', gap: 8, height: 40, justifyContent: 'center' },
  // The session sheet lies over its end.
  content: { paddingBottom: 165, paddingTop: 4 },
}));
