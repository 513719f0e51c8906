import { StyleSheet, View } from 'react-native';

import { addDays } from '@/shared/time/calendarDays';
import { today } from '@/shared/time/dates';
import { useClock } from '@/shared/time/useClock';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isLoading } from '@/store/loaded';

import { displayDay } from '../displayDay';
import { healthActions, healthOf } from '../health';
import { summaryPath } from '../paths';
import type { DisplayDay } from '../types';

/** Buttons to the day before and after, up to today. They wait for each day's data. */
export function DayNavigator({ day }: { day: DisplayDay }) {
  const dispatch = useAppDispatch();
  const isToday = useClock(today) === day.stringFormat;
  const isBusy = useAppSelector((state) =>
    isLoading(healthOf(state).data.metricsResultsSummary, summaryPath(day.stringFormat)),
  );
  const step = (by: 1 | -1) => dispatch(healthActions.setDisplayDate(displayDay(addDays(day.stringFormat, by))));
  return (
    <View style={styles.row}>
      <IconButton glyph="left-arrow" isBusy={isBusy} label="Day before" onPress={() => step(-1)} size={18} />
      <Text fontWeight="700" size="large">
        {isToday ? 'Today' : day.monthAndDayFormat}
      </Text>
      <IconButton
        glyph="right-arrow"
        isBusy={isBusy}
        isDisabled={isToday}
        label="Day after"
        onPress={() => step(1)}
        size={18}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
});
