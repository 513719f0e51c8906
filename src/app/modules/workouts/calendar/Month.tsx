import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import type { Day } from '@/shared/types';

import { monthDays } from './calendarWindow';
import { DayInMonth } from './DayInMonth';

const ROOM_BELOW = 10;

/** A page of the month calendar. Always with room for six weeks, so that what is below doesn't move. */
export function Month({ month, isInView }: { month: Day; isInView: boolean }) {
  const { width } = useFrameSize();
  // A little less than a seventh: otherwise rounding moves the last day of a week to the next line.
  const size = (width - 30.1) / 7;
  const now = useClock(today);
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: 15, minHeight: 6 * (size + ROOM_BELOW) }}>
      {monthDays(month).map((date) => (
        <View key={date} style={{ height: size + ROOM_BELOW }}>
          <DayInMonth
            date={date}
            isInMonth={date.startsWith(month.slice(0, 7))}
            isInView={isInView}
            now={now}
            size={size}
          />
        </View>
      ))}
    </View>
  );
}
