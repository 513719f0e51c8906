/*
 * Opens Android's own date dialog on a press. That dialog is opened by a call instead of being
 * rendered, so no state is needed here.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';

import { dateOf, dayOf, today } from '@/shared/time/dates';

import { Pressable } from '../Pressable';
import type { DayButtonProps } from './DayButton.types';
import { dayLabel } from './dayLabel';

export function DayButton({ label, day, onChoose, first, last, children, style }: DayButtonProps) {
  const open = () =>
    DateTimePickerAndroid.open({
      maximumDate: last ? dateOf(last) : undefined,
      minimumDate: first ? dateOf(first) : undefined,
      mode: 'date',
      // The dialog works with dates and the props with days, so the result is turned back before
      // it is reported.
      onValueChange: (_, date) => onChoose(dayOf(date)),
      value: dateOf(day ?? today()),
    });
  return (
    <Pressable aria-label={dayLabel({ label, day })} onPress={open} style={style}>
      {children}
    </Pressable>
  );
}
