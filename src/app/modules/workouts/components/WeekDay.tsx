import { Pressable, View } from 'react-native';

import { formatDay } from '@/shared/dates';
import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { Text } from '@/shared/ui/Text';
import { useAppSelector } from '@/store/hooks';

import { isOutsideCalendar } from '../calendarWindow';

type Props = { date: Day; width: number; onPress: (date: Day) => void };

/** A day of the week strip: ringed when it is the one that shows, with a dot for what has been done. */
export function WeekDay({ date, width, onPress }: Props) {
  const styles = useStyles();
  const isActive = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate === date);
  const dot = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.workoutCalendarAccum[date]?.statusColorCode);
  const isDisabled = isOutsideCalendar(date);
  const size = width - 2;
  return (
    <Pressable
      aria-disabled={isDisabled}
      aria-label={formatDay(date, 'dddd, MMMM D')}
      aria-selected={isActive}
      disabled={isDisabled}
      onPress={() => onPress(date)}
      role="button"
      style={[styles.cell, { width }]}
    >
      <View style={[styles.circle, { borderRadius: size / 2, height: size, width: size }, isActive && styles.active]}>
        <Text fontSize={12} style={styles.weekday}>
          {formatDay(date, 'ddd')}
        </Text>
        <Text fontWeight={isActive ? '700' : '600'} style={[styles.day, isDisabled && styles.disabled]}>
          {formatDay(date, 'D')}
        </Text>
        <View style={[styles.dot, dot ? { backgroundColor: dot } : null]} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  cell: { alignItems: 'center', height: 52, justifyContent: 'center' },
  circle: { alignItems: 'center', borderColor: 'transparent', borderWidth: 2, justifyContent: 'center' },
  active: { borderColor: '#09abeb' },
  weekday: { color: colors.lightText[1], lineHeight: 13 },
  day: { color: isDarkMode ? '#fff' : '#000', lineHeight: 17 },
  disabled: { color: '#999' },
  dot: { borderRadius: 3, height: 6, width: 6 },
}));
