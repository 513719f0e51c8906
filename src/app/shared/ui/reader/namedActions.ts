import type { AccessibilityProps } from 'react-native';

import { notePressed } from './readerFocus';

export type NamedAction = { label: string; onPress: () => void };

/** Offers swipes and long presses by name to phones' screen readers. For a view with `accessible`. */
export const namedActions = (
  actions: readonly NamedAction[],
): Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'> => ({
  accessibilityActions: actions.map(({ label }) => ({ name: label, label })),
  onAccessibilityAction: (event) => {
    notePressed(event.currentTarget);
    actions.find(({ label }) => label === event.nativeEvent.actionName)?.onPress();
  },
});
