import { View } from 'react-native';

import { inkOn } from '@/shared/theme/inkOn';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import type { Day } from '@/shared/types';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { calendarWindow } from './calendarWindow';
import { dayName } from './dayName';
import { useOpenDate } from './useOpenDate';

type Props = { date: Day; isInMonth: boolean; isInView: boolean; now: Day; size: number };

/** A day of the month calendar, in the colour that its coach has chosen, with a dot for its progress. */
export function DayInMonth({ date, isInMonth, isInView, now, size }: Props) {
  const styles = useStyles();
  const isActive = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate === date);
  const record = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.workoutCalendarAccum[date]);
  const openDate = useOpenDate();
  const { yearsBehind, yearsAhead } = calendarWindow(now);
  const isDisabled = date <= yearsBehind || date > yearsAhead;
  const isToday = date === now;
  const fill = record?.backgroundColorCode ?? undefined;
  return (
    <Pressable
      aria-label={dayName(date, record)}
      aria-pressed={isActive}
      isDisabled={isDisabled}
      onPress={() => openDate(date)}
      style={[
        styles.circle,
        { backgroundColor: fill, borderRadius: radius.round, height: size, width: size },
        isActive && styles.active,
      ]}
      tabIndex={isInView ? undefined : -1}
    >
      <View style={isToday && styles.today}>
        <Text
          size="large"
          fontWeight={isToday ? '700' : undefined}
          style={[
            styles.number,
            !isInMonth && styles.outside,
            fill ? { color: inkOn(fill) } : null,
            isToday && styles.todayNumber,
          ]}
        >
          {formatDay(date, 'D')}
        </Text>
      </View>
      <View style={[styles.dot, { backgroundColor: record?.statusColorCode ?? undefined }]} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  circle: { alignItems: 'center', borderColor: 'transparent', borderWidth: 2, gap: 2, minHeight: 0, minWidth: 0 },
  active: { borderColor: colors.day },
  number: { lineHeight: 24 },
  outside: { color: colors.faint },
  today: { backgroundColor: colors.text, borderRadius: radius.round, minWidth: 24, paddingHorizontal: 4 },
  todayNumber: { color: colors.page, textAlign: 'center' },
  dot: { borderRadius: radius.round, height: 7, width: 7 },
}));
