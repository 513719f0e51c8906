/*
 * Shows the children and stretches a transparent date input over them, so a click on the button
 * really lands on the input. The input's strings are passed on as days without conversion.
 */
import { createElement } from 'react';
import { View } from 'react-native';

import { useTheme } from '@/shared/theme/Theme';

import type { DayButtonProps } from './DayButton.types';

/** The browser's own date input lies over the button, invisible. */
export function DayButton({ label, day, onChoose, first, last, children, style }: DayButtonProps) {
  const { isDarkMode } = useTheme();
  return (
    <View style={[{ justifyContent: 'center', minHeight: 44 }, style]}>
      {children}
      {createElement('input', {
        'aria-label': label,
        max: last,
        min: first,
        // Clearing the input gives an empty string, which is not passed on.
        onChange: ({ target }: { target: HTMLInputElement }) => target.value && onChoose(target.value),
        // Opens the calendar from a click anywhere, not just on the input's small icon, which is
        // unseen here.
        onClick: ({ currentTarget }: { currentTarget: HTMLInputElement }) => currentTarget.showPicker(),
        style: { ...over, colorScheme: isDarkMode ? 'dark' : 'light' },
        type: 'date',
        value: day ?? '',
      })}
    </View>
  );
}

const over = { cursor: 'pointer', height: '100%', inset: 0, opacity: 0, position: 'absolute', width: '100%' };
