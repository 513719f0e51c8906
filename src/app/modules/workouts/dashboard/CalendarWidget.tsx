import { View } from 'react-native';

import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { useUserToday } from '@/shared/time/useUserToday';
import type { Day } from '@/shared/types';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { OfflineDisabled } from '@/shared/ui/OfflineDisabled';
import { PartNotLoaded } from '@/shared/ui/PartNotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { monthDays } from '../calendar/calendarWindow';
import { dayName } from '../calendar/dayName';
import { CALENDAR_NOT_LOADED, useCalendarDays } from '../calendar/useCalendarDays';
import { useOpenDate } from '../calendar/useOpenDate';
import { CARD_WIDTH } from './CardCarousel';

const openMonths = () => openPage('Workout Calendar');

/** This month on the dashboard. A press opens a day, or by the title the calendar. */
export function CalendarWidget() {
  const styles = useStyles();
  const today = useUserToday();
  const days = monthDays(today);
  const { hasFailed, reload } = useCalendarDays(days[0] ?? today, days.at(-1) ?? today);
  return (
    <OfflineDisabled style={styles.place}>
      <Card>
        <Pressable onPress={openMonths} style={styles.head}>
          <View>
            <Text size="heading" fontWeight="600">
              Workout Calendar
            </Text>
            <Text style={styles.month}>{formatDay(today, 'MMMM YYYY')}</Text>
          </View>
          <GlyphIcon name="right-arrow" size={18} />
        </Pressable>
        <View style={styles.days}>
          {days.slice(0, 7).map((date) => (
            <Text size="caption" key={date} style={styles.weekday}>
              {formatDay(date, 'ddd')}
            </Text>
          ))}
          {days.map((date) => (
            <DayOfMonth date={date} isInMonth={date.slice(0, 7) === today.slice(0, 7)} key={date} />
          ))}
        </View>
        {hasFailed ? <PartNotLoaded onRetry={reload} text={CALENDAR_NOT_LOADED} /> : null}
      </Card>
    </OfflineDisabled>
  );
}

/** Days of the neighbouring months only fill the weeks, without results. */
function DayOfMonth({ date, isInMonth }: { date: Day; isInMonth: boolean }) {
  const styles = useStyles();
  const openDate = useOpenDate();
  const isActive = useAppSelector(({ workoutCalendar: { data } }) => isInMonth && data.activeWorkoutDate === date);
  const record = useAppSelector(({ workoutCalendar: { data } }) =>
    isInMonth ? data.workoutCalendarAccum[date] : undefined,
  );
  const dot = record?.statusDescription === 'NO_WORKOUT' ? undefined : record?.statusColorCode;
  return (
    <Pressable
      aria-label={dayName(date, record)}
      aria-pressed={isActive}
      onPress={() => openDate(date)}
      style={styles.day}
    >
      <View style={[styles.number, isActive && styles.active]}>
        <Text style={[!isInMonth && styles.outside, isActive && styles.activeText]}>{formatDay(date, 'D')}</Text>
      </View>
      <View style={[styles.dot, dot ? { backgroundColor: dot } : null]} />
    </Pressable>
  );
}

/** A little less than a seventh: otherwise rounding moves the last day of a week to the next line. */
const SEVENTH = '14.28%';

const useStyles = themed(({ colors }) => ({
  place: { alignSelf: 'center', width: `${100 * CARD_WIDTH}%` },
  head: {
    alignItems: 'center',
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: 12,
    paddingHorizontal: 20,
    paddingTop: 20,
  },
  month: { color: colors.quiet },
  days: { flexDirection: 'row', flexWrap: 'wrap', paddingBottom: 16, paddingHorizontal: 12 },
  weekday: { color: colors.quiet, paddingBottom: 4, textAlign: 'center', width: SEVENTH },
  day: { alignItems: 'center', minWidth: 0, width: SEVENTH },
  number: { alignItems: 'center', borderRadius: radius.round, height: 30, justifyContent: 'center', width: 30 },
  active: { backgroundColor: colors.day },
  activeText: { color: 'white', fontWeight: '700' },
  outside: { color: colors.faint },
  dot: { borderRadius: radius.round, height: 6, marginTop: 2, width: 6 },
}));
