import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { formatDay } from '@/shared/time/dates';
import { formattedDate } from '@/shared/time/formattedDate';
import type { Day } from '@/shared/types';
import { DayButton } from '@/shared/ui/fields/DayButton';
import { fieldLook } from '@/shared/ui/fields/fieldLook';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

const LABEL = 'Date of Birth';

type Props = { day: Day | undefined; isChosen: boolean; onChoose: (day: Day) => void };

export function DateOfBirthDropDown({ day, isChosen, onChoose }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const shown = day && (isChosen ? formattedDate(day).displayFormat : formatDay(day, 'MMM D, YYYY'));
  return (
    <View style={styles.box}>
      <View style={styles.row}>
        <GlyphIcon name="calendar" size={18} />
        <Text fontWeight="700">{LABEL}</Text>
      </View>
      <DayButton day={day} label={LABEL} onChoose={onChoose} style={styles.field}>
        <View style={styles.row}>
          <Text color={shown ? colors.text : colors.hint} size="large" style={styles.text}>
            {shown ?? LABEL}
          </Text>
          <GlyphIcon color={colors.hint} name="down-arrow" size={14} />
        </View>
      </DayButton>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { gap: 8 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 8 },
  field: { ...fieldLook(colors), paddingHorizontal: 15 },
  text: { flex: 1 },
}));
