import { Pressable, View } from 'react-native';

import { formatDay } from '@/shared/dates';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { SelectField } from '@/shared/ui/SelectField';
import { useAppSelector } from '@/store/hooks';

import { useCalendarPage } from '../../useCalendarPage';

/** Moves the month calendar by a month, to a month or to a year. */
export function MonthSelector() {
  const styles = useStyles();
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
      <Arrow glyph="left-arrow" label="Previous month" onPress={() => showPage(index - 1)} />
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
      <Arrow glyph="right-arrow" label="Next month" onPress={() => showPage(index + 1)} />
    </View>
  );
}

type ArrowProps = { glyph: 'left-arrow' | 'right-arrow'; label: string; onPress: () => void };

function Arrow({ glyph, label, onPress }: ArrowProps) {
  const styles = useStyles();
  return (
    <Pressable
      aria-label={label}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed]}
    >
      <GlyphIcon name={glyph} size={20} style={styles.glyph} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', justifyContent: 'center' },
  arrow: { alignItems: 'center', height: 48, justifyContent: 'center', width: 48 },
  pressed: { opacity: 0.5 },
  glyph: { color: colors.lightText[0] },
  field: { minHeight: 48, paddingHorizontal: 12 },
  month: { marginRight: 15, width: 144 },
  year: { width: 92 },
}));
