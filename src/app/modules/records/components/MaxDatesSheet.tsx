import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import type { Day } from '@/shared/types';
import { Button } from '@/shared/ui/Button';
import { DateRange } from '@/shared/ui/fields/DateRange';
import { FilterHeading } from '@/shared/ui/fields/FilterHeading';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setMaxDates } from '../maxesActions';

type Props = { isOpen: boolean; onClose: () => void; onApply: (start: Day, end: Day) => void };

/** Limits a history to a range of days. */
export function MaxDatesSheet({ isOpen, onClose, onApply }: Props) {
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Date Range"
      onDismiss={onClose}
      renderContent={() => (
        <Dates
          onApply={(start, end) => {
            onApply(start, end);
            onClose();
          }}
        />
      )}
      snapPoints={[320]}
    />
  );
}

function Dates({ onApply }: Pick<Props, 'onApply'>) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const dates = useAppSelector(({ maxes }) => maxes.data.dates);
  const { start, end } = dates;
  return (
    <View style={styles.page}>
      <TitleText fontWeight="700" textAlign="center">
        Date Range
      </TitleText>
      <FilterHeading glyph="calendar" text="Filter By Date Range" />
      <DateRange
        end={end ?? {}}
        onEnd={(day) => dispatch(setMaxDates({ ...dates, end: day }))}
        onStart={(day) => dispatch(setMaxDates({ ...dates, start: day }))}
        start={start ?? {}}
      />
      <Button
        isDisabled={!start || !end}
        label="Apply Date Filters"
        onPress={() => start && end && onApply(start.queryFormat, end.queryFormat)}
        style={styles.apply}
      />
    </View>
  );
}

const useStyles = themed(() => ({
  page: { gap: 12, paddingHorizontal: 16 },
  apply: { marginTop: 16 },
}));
