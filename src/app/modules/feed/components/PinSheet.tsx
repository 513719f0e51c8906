import { useState } from 'react';
import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { addDays, differenceInCalendarDays } from '@/shared/time/calendarDays';
import { formatDay } from '@/shared/time/dates';
import { useUserToday } from '@/shared/time/useUserToday';
import type { Unix } from '@/shared/types';
import { Button } from '@/shared/ui/Button';
import { DayButton } from '@/shared/ui/fields/DayButton';
import { fieldLook } from '@/shared/ui/fields/fieldLook';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';

type Props = { isOpen: boolean; onClose: () => void; onChoose: (until: Unix) => void };

/** Asks until when a post is pinned. */
export const PinSheet = ({ isOpen, onClose, onChoose }: Props) => (
  <AppBottomSheet
    isOpen={isOpen}
    label="Pin until"
    onDismiss={onClose}
    renderContent={() => <PinUntil onChoose={onChoose} />}
    snapPoints={[300]}
  />
);

function PinUntil({ onChoose }: Pick<Props, 'onChoose'>) {
  const styles = useStyles();
  const { colors } = useTheme();
  const today = useUserToday();
  const tomorrow = addDays(today, 1);
  const [day, setDay] = useState(tomorrow);
  // The pin ends at the time of day at which it was set.
  const confirm = () => onChoose(Math.floor(Date.now() / 1000) + differenceInCalendarDays(day, today) * 24 * 60 * 60);
  return (
    <View style={styles.content}>
      <TitleText fontWeight="700" style={styles.title}>
        PIN UNTIL
      </TitleText>
      <DayButton day={day} first={tomorrow} label="Last day" onChoose={setDay} style={styles.day}>
        <View style={styles.chosen}>
          <GlyphIcon color={colors.hint} name="calendar" size={20} />
          <Text size="large">{formatDay(day, 'MMMM Do, YYYY')}</Text>
        </View>
      </DayButton>
      <Button label="CONFIRM SELECTED TIME" onPress={confirm} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  content: { gap: 20, padding: 16 },
  title: { textAlign: 'center' },
  day: fieldLook(colors),
  chosen: { alignItems: 'center', flexDirection: 'row', gap: 12, justifyContent: 'center' },
}));
