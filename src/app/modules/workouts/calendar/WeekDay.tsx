import { Text, View, type ViewStyle } from 'react-native';

import { radius, textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { fontFace } from '@/shared/ui/fonts';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppSelector } from '@/store/hooks';

import { dayName } from './dayName';

type Props = {
  date: Day;
  width: number;
  isToday: boolean;
  isDisabled: boolean;
  /** Whether the Tab key reaches it. The arrow buttons bring the other days. */
  isInView: boolean;
  onPress: (date: Day) => void;
};

/**
 * A day of the week strip: ringed if it is the chosen one, with a dot for its progress. Styled only by the sheet, as
 * many are drawn at once.
 */
export function WeekDay({ date, width, isToday, isDisabled, isInView, onPress }: Props) {
  const styles = useStyles();
  const isActive = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.activeWorkoutDate === date);
  const record = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.workoutCalendarAccum[date]);
  const name = dayName(date, record);
  return (
    <Pressable
      aria-label={name}
      aria-pressed={isActive}
      isDisabled={isDisabled}
      onPress={() => onPress(date)}
      style={[styles.cell, { width }]}
      tabIndex={isInView ? undefined : -1}
    >
      <View style={[styles.circle, { width: width - 2 }, isActive && styles.active]}>
        <Text allowFontScaling={false} style={styles.weekday}>
          {name.slice(0, 3)}
        </Text>
        <Text allowFontScaling={false} style={[styles.day, isActive && styles.activeDay, isToday && styles.today]}>
          {Number(date.slice(8))}
        </Text>
        <View style={[styles.dot, { backgroundColor: record?.statusColorCode ?? undefined }]} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  // On small phones seven days have less than the usual 44 points each.
  cell: { alignItems: 'center', height: 52, minWidth: 0, scrollSnapAlign: 'start' } as ViewStyle,
  circle: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: radius.round,
    borderWidth: 2,
    height: 50,
    justifyContent: 'center',
  },
  active: { borderColor: colors.day },
  weekday: { ...fontFace(), color: colors.quiet, fontSize: textSize.caption, lineHeight: 13 },
  day: { ...fontFace('600'), color: colors.text, fontSize: textSize.body, lineHeight: 17 },
  activeDay: fontFace('700'),
  today: { color: colors.day },
  dot: { borderRadius: radius.round, height: 6, width: 6 },
}));
