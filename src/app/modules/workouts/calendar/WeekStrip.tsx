import { startTransition, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { useTheme } from '@/shared/theme/Theme';
import { addDays, wholeWeeks } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import type { Day } from '@/shared/types';
import { IconButton } from '@/shared/ui/IconButton';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { useSettled } from '@/shared/useSettled';
import { useAppDispatch } from '@/store/hooks';

import { setWorkoutCalendarStripHeaderText } from '../actions';
import { calendarWindow } from './calendarWindow';
import { stripTitle } from './stripTitle';
import { useCalendarDays } from './useCalendarDays';
import { useStripPosition } from './useStripPosition';
import { WeekDay } from './WeekDay';

const ARROW = 30;
/** Weeks drawn on each side of those in view. With the second number, a quick swipe doesn't outrun them. */
const REACH = { atRest: 1, moving: 6 };

/** Three years of days in one row. A press shows the day below. */
export function WeekStrip() {
  const dispatch = useAppDispatch();
  const arrow = { color: useTheme().colors.hint, size: 20, style: styles.arrow };
  const isInFront = useIsInFront();
  const now = useClock(today);
  const dayWidth = (useFrameSize().width - 2 * ARROW) / 7;
  const { count, dayAt, index, firstInView, step, choose, scrolling } = useStripPosition(dayWidth);

  const week = Math.floor((index + 3) / 7);
  // One load for many quick moves.
  const centre = useSettled(dayAt(week * 7 + 3));
  useCalendarDays(addDays(centre, -14), addDays(centre, 14), true);
  const title = stripTitle(dayAt(index), dayAt(index + 7));
  useEffect(() => {
    if (isInFront) dispatch(setWorkoutCalendarStripHeaderText(title));
  }, [dispatch, isInFront, title]);

  const [hasMoved, setMoved] = useState(false);
  const prepare = () => startTransition(() => setMoved(true));
  const stepBy = (days: number) => () => {
    prepare();
    step(days);
  };
  // At first only the days in view are drawn.
  const isDrawn = useIsDrawn();
  const reach = isDrawn ? REACH[hasMoved ? 'moving' : 'atRest'] : 0;
  const firstWeek = Math.floor(firstInView / 7);
  const weeks = Array.from({ length: 2 * reach + 2 }, (_, place) => firstWeek - reach + place).filter(
    (number) => number >= 0 && number < count / 7,
  );

  return (
    <View style={styles.row}>
      <IconButton {...arrow} glyph="left-arrow" label="Previous week" onPress={stepBy(-7)} />
      <ScrollView
        {...scrolling}
        contentContainerStyle={{ width: count * dayWidth }}
        horizontal
        onTouchMove={prepare}
        scrollEventThrottle={16}
        scrollsToTop={false}
        showsHorizontalScrollIndicator={false}
        snapToInterval={dayWidth}
        style={browserSnap}
      >
        {weeks.map((number) => (
          <Week
            dayWidth={dayWidth}
            first={dayAt(number * 7)}
            firstInView={Math.min(Math.max(firstInView - number * 7, -7), 7)}
            isWhole={isDrawn}
            key={number}
            left={number * 7 * dayWidth}
            now={now}
            onPress={choose}
          />
        ))}
      </ScrollView>
      <IconButton {...arrow} glyph="right-arrow" label="Next week" onPress={stepBy(7)} />
    </View>
  );
}

type WeekProps = {
  first: Day;
  left: number;
  /**
   * The first day in view, counted from this week's start. It stays the same while out of view, so that those weeks
   * aren't redrawn.
   */
  firstInView: number;
  /** Also draws the days out of view. */
  isWhole: boolean;
  dayWidth: number;
  /** Today. */
  now: Day;
  onPress: (date: Day) => void;
};

function Week({ first, left, firstInView, isWhole, dayWidth, now, onPress }: WeekProps) {
  const { yearsBehind, yearsAhead } = calendarWindow(now);
  return (
    <View style={[styles.week, { left }]}>
      {wholeWeeks(first, first).map((date, place) => {
        const isInView = place >= firstInView && place < firstInView + 7;
        if (!isInView && !isWhole) return <View key={date} style={{ width: dayWidth }} />;
        return (
          <WeekDay
            date={date}
            isDisabled={date < yearsBehind || date > yearsAhead}
            isInView={isInView}
            isToday={date === now}
            key={date}
            onPress={onPress}
            width={dayWidth}
          />
        );
      })}
    </View>
  );
}

// Browsers ignore `snapToInterval`. Each day says where the scroll may rest.
const browserSnap = { scrollSnapType: 'x proximity' } as ViewStyle;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 52 },
  week: { flexDirection: 'row', position: 'absolute' },
  arrow: { height: 52, minWidth: ARROW },
});
