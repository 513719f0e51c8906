/*
 * Opens a dialog with an inline calendar on a press. The day picked there is only a draft: moving
 * through the calendar changes `chosen`, and the parent hears of it through `onChoose` after
 * Confirm.
 */
import DateTimePicker from '@react-native-community/datetimepicker';
import { useState } from 'react';
import { View } from 'react-native';

import { Dialog } from '@/shared/feedback/Dialog';
import { themed, useTheme } from '@/shared/theme/Theme';
import { dateOf, dayOf, today } from '@/shared/time/dates';
import type { Day } from '@/shared/types';

import { Button } from '../Button';
import { Pressable } from '../Pressable';
import type { DayButtonProps } from './DayButton.types';
import { dayLabel } from './dayLabel';

/** Opens the phone's calendar, to choose a day. */
export function DayButton({ label, day, onChoose, first, last, children, style }: DayButtonProps) {
  const styles = useStyles();
  const { isDarkMode } = useTheme();
  // Both the draft and the open state: undefined means closed. Opening fills it with the current
  // day or today, so Confirm without touching the calendar chooses that day.
  const [chosen, setChosen] = useState<Day>();
  // Cancelling drops the draft, and the next opening starts from `day` again.
  const close = () => setChosen(undefined);
  return (
    <>
      <Pressable aria-label={dayLabel({ label, day })} onPress={() => setChosen(day ?? today())} style={style}>
        {children}
      </Pressable>
      <Dialog isOpen={chosen !== undefined} onCancel={close} title={label}>
        <DateTimePicker
          display="inline"
          maximumDate={last ? dateOf(last) : undefined}
          minimumDate={first ? dateOf(first) : undefined}
          mode="date"
          onValueChange={(_, date) => setChosen(dayOf(date))}
          themeVariant={isDarkMode ? 'dark' : 'light'}
          // The width that the phone's calendar needs.
          style={styles.calendar}
          value={dateOf(chosen ?? today())}
        />
        <View style={styles.buttons}>
          <Button label="Cancel" look="plain" onPress={close} style={styles.button} />
          <Button
            label="Confirm"
            onPress={() => {
              // `close` only schedules the change; `chosen` in this render still holds the draft,
              // so the next line can report it.
              close();
              if (chosen) onChoose(chosen);
            }}
            style={styles.button}
          />
        </View>
      </Dialog>
    </>
  );
}

const useStyles = themed(() => ({
  calendar: { alignSelf: 'center' },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
}));
