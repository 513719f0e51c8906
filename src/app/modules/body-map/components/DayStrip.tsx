import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { addDays, differenceInCalendarDays } from '@/shared/time/calendarDays';
import { formatDay, today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { IconButton } from '@/shared/ui/IconButton';
import { LiveText } from '@/shared/ui/reader/LiveText';
import { useAppDispatch } from '@/store/hooks';

import { setActiveDate } from '../actions';
import { useActiveDate } from '../useReports';

const DAYS_BACK = 28;

/** Steps through today and the four weeks before it. */
export function DayStrip() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const now = useClock(today);
  const date = useActiveDate();
  const daysBack = differenceInCalendarDays(now, date);
  const step = (by: number) => {
    const next = addDays(date, by);
    dispatch(setActiveDate(next === now ? null : next));
  };
  return (
    <View style={styles.strip}>
      <IconButton
        color={daysBack >= DAYS_BACK ? colors.disabled : undefined}
        glyph="left-arrow"
        isDisabled={daysBack >= DAYS_BACK}
        label="Day before"
        onPress={() => step(-1)}
        size={20}
      />
      <LiveText fontWeight="700">{`${formatDay(date, 'MMMM D, YYYY')} ${daysBack === 0 ? '(Today)' : ''}`}</LiveText>
      <IconButton
        color={daysBack <= 0 ? colors.disabled : undefined}
        glyph="right-arrow"
        isDisabled={daysBack <= 0}
        label="Day after"
        onPress={() => step(1)}
        size={20}
      />
    </View>
  );
}

const useStyles = themed(() => ({
  strip: {
    alignItems: 'center',
    flexDirection: 'row',
    height: 48,
    justifyContent: 'space-between',
    paddingHorizontal: 8,
  },
}));
