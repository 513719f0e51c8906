import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { today } from '@/shared/dates';
import { useTheme } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { IconButton } from '@/shared/ui/IconButton';
import { useIsDrawn } from '@/shared/useIsDrawn';
import { useAppDispatch } from '@/store/hooks';

import { setWorkoutCalendarStripHeaderText } from '../actions';
import { calendarWindow } from '../calendar/calendarWindow';
import { stripTitle } from '../calendar/stripTitle';
import { useCalendarAround } from '../calendar/useCalendarAround';
import { useStripPosition } from '../calendar/useStripPosition';
import { WeekDay } from './WeekDay';

const ARROW = 30;
/** Weeks that are drawn on each side of those in view: a flick passes fewer than the last before the next drawing. */
const REACH = { atRest: 1, touched: 6 };

/** Three years of days in one row. The one that is pressed shows below it. */
export function WorkoutCalendarWeekStrip() {
  const dispatch = useAppDispatch();
  const arrow = { color: useTheme().colors.hint, size: 20, style: styles.arrow };
  const isFocused = useIsFocused();
  const dayWidth = (useFrameSize().width - 2 * ARROW) / 7;
  const { days, index, firstInView, isTouched, step, choose, scrolling } = useStripPosition(dayWidth);
  const dayAt = (place: number) => days[place] ?? (days.at(-1) as string);

  const week = Math.floor((index + 3) / 7);
  useCalendarAround(dayAt(week * 7 + 3));
  const title = stripTitle(dayAt(index), dayAt(index + 7));
  useEffect(() => {
    if (isFocused) dispatch(setWorkoutCalendarStripHeaderText(title));
  }, [dispatch, isFocused, title]);

  const reach = useIsDrawn() ? REACH[isTouched ? 'touched' : 'atRest'] : 0;
  const firstWeek = Math.floor(firstInView / 7);
  const weeks = Array.from({ length: 2 * reach + 2 }, (_, place) => firstWeek - reach + place);

  return (
    <View style={styles.row}>
      <IconButton {...arrow} glyph="left-arrow" label="Previous week" onPress={() => step(-7)} />
      <ScrollView
        {...scrolling}
        contentContainerStyle={{ width: days.length * dayWidth }}
        horizontal
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
        snapToInterval={dayWidth}
        style={browserSnap}
      >
        {weeks.map((number) => (
          <Week
            days={days}
            dayWidth={dayWidth}
            firstInView={Math.min(Math.max(firstInView - number * 7, -7), 7)}
            key={number}
            number={number}
            onPress={choose}
          />
        ))}
      </ScrollView>
      <IconButton {...arrow} glyph="right-arrow" label="Next week" onPress={() => step(7)} />
    </View>
  );
}

type WeekProps = {
  days: Day[];
  number: number;
  /** Counted from its own first day. A week out of view is not drawn again. */
  firstInView: number;
  dayWidth: number;
  onPress: (date: Day) => void;
};

function Week({ days, number, firstInView, dayWidth, onPress }: WeekProps) {
  const now = today();
  const { yearsBehind, yearsAhead } = calendarWindow(now);
  return (
    <View style={[styles.week, { left: number * 7 * dayWidth }]}>
      {days.slice(Math.max(number * 7, 0), Math.max(number * 7 + 7, 0)).map((date, place) => (
        <WeekDay
          date={date}
          isDisabled={date < yearsBehind || date > yearsAhead}
          isInView={place >= firstInView && place < firstInView + 7}
          isToday={date === now}
          key={date}
          onPress={onPress}
          width={dayWidth}
        />
      ))}
    </View>
  );
}

// A browser knows no `snapToInterval`. Each day says where it may rest.
const browserSnap = { scrollSnapType: 'x proximity' } as ViewStyle;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', height: 52 },
  week: { flexDirection: 'row', position: 'absolute' },
  arrow: { height: 52, minWidth: ARROW },
});
