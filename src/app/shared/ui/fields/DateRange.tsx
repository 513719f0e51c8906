/*
 * Puts two day buttons with an arrow between them into one box. Each shows the readable form of
 * its day and hands the query form to the calendar. A newly chosen day passes through
 * `formattedDate`, so the parent gets both forms together and has to keep them.
 */
import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { type FormattedDate, formattedDate } from '@/shared/time/formattedDate';

import { GlyphIcon } from '../GlyphIcon';
import { Text } from '../Text';
import { DayButton } from './DayButton';
import { fieldLook } from './fieldLook';

/** Without fields: no day. */
type Chosen = Partial<FormattedDate>;
/**
 * An empty object stands for an open end, which then shows its label, such as "Start Date", in the
 * hint colour.
 */
type Props = {
  start: Chosen;
  end: Chosen;
  onStart: (day: FormattedDate) => void;
  onEnd: (day: FormattedDate) => void;
};

/** Two days, either of which may stay open. */
export function DateRange({ start, end, onStart, onEnd }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  // Called as a function, not used as a component: a component defined in here would be a new type
  // at each render, and would remount its button and lose an open calendar.
  const day = (label: string, { queryFormat, displayFormat }: Chosen, onChoose: (day: FormattedDate) => void) => (
    <DayButton
      day={queryFormat}
      label={label}
      onChoose={(chosen) => onChoose(formattedDate(chosen))}
      style={styles.day}
    >
      <Text color={displayFormat ? colors.text : colors.hint} size="large" textAlign="center">
        {displayFormat ?? label}
      </Text>
    </DayButton>
  );
  return (
    <View style={styles.box}>
      {day('Start Date', start, onStart)}
      <GlyphIcon color={colors.hint} name="right-arrow" size={15} />
      {day('End Date', end, onEnd)}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: {
    ...fieldLook(colors),
    alignItems: 'center',
    flexDirection: 'row',
    paddingHorizontal: 8,
  },
  day: { flex: 1 },
}));
