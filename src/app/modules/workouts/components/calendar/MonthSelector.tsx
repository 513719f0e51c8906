import { StyleSheet, View } from 'react-native';

import { formatDay } from '@/shared/dates';
import { useTheme } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';
import { SelectField } from '@/shared/ui/SelectField';
import { useAppSelector } from '@/store/hooks';

import { useCalendarPage } from '../../calendar/useCalendarPage';

/** Moves the month calendar by a month, to a month or to a year. */
export function MonthSelector() {
  const arrow = { color: useTheme().colors.lightText[0], size: 20 };
  const { months, index, showPage } = useCalendarPage();
  const monthIndex = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.monthIndex);
  const year = useAppSelector(({ workoutCalendar }) => workoutCalendar.data.selectedYear);
  const firstMonth = Number(months[0]?.slice(5, 7)) - 1;
  const firstYear = Number(months[0]?.slice(0, 4));
  const pageOf = (someYear: number, month: number) => (someYear - firstYear) * 12 + month - firstMonth;
  // The oldest month is reached by paging only.
  const isClosed = (page: number) => page < 1 || page >= months.length;
  const names = Array.from({ length: 12 }, (_, month) =>
    formatDay(`2000-${String(month + 1).padStart(2, '0')}-01`, 'MMMM'),
  );

  return (
    <View style={styles.row}>
      <IconButton {...arrow} glyph="left-arrow" label="Previous month" onPress={() => showPage(index - 1)} />
      <SelectField
        label="Month"
        onChange={(month) => showPage(pageOf(year, month))}
        options={names.map((label, value) => ({ label, value, isDisabled: isClosed(pageOf(year, value)) }))}
        style={[styles.field, styles.month]}
        value={monthIndex}
      />
      <SelectField
        label="Year"
        onChange={(chosen) => showPage(Math.min(Math.max(pageOf(chosen, monthIndex), 0), months.length - 1))}
        options={[0, 1, 2, 3].map((more) => ({ label: String(firstYear + more), value: firstYear + more }))}
        style={[styles.field, styles.year]}
        value={year}
      />
      <IconButton {...arrow} glyph="right-arrow" label="Next month" onPress={() => showPage(index + 1)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  field: { minHeight: 48, paddingHorizontal: 12 },
  month: { marginRight: 15, width: 144 },
  year: { width: 92 },
});
