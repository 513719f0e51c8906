import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import type { Day } from '@/shared/types';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { IconButton } from '@/shared/ui/IconButton';

import { useCalendarPage } from './useCalendarPage';

/** The year, and the month from 0. */
const partsOf = (month: Day = '') => [Number(month.slice(0, 4)), Number(month.slice(5, 7)) - 1] as const;

/** Moves the month calendar by a month, to a month or to a year. */
export function MonthSelector() {
  const arrow = { color: useTheme().colors.hint, size: 20, style: styles.arrow };
  const { months, index, showPage } = useCalendarPage();
  const [year, monthIndex] = partsOf(months[index]);
  const [firstYear, firstMonth] = partsOf(months[0]);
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
  field: { minHeight: 48, paddingHorizontal: 10 },
  // It all has to fit on the smallest phones, even with "September".
  arrow: { minWidth: 44 },
  month: { flexShrink: 1, marginRight: 8, width: 144 },
  year: { width: 90 },
});
