import type { AccessibilityProps } from 'react-native';

import { notePressed } from './readerFocus';

export type NamedAction = { label: string; onPress: () => void };

/** What a finger does by a swipe or a long press: phones' screen readers offer it by name. Of a view with `accessible`. */
export const namedActions = (
  actions: readonly NamedAction[],
): Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'> => ({
  accessibilityActions: actions.map(({ label }) => ({ name: label, label })),
  onAccessibilityAction: (event) => {
    notePressed(event.currentTarget);
    actions.find(({ label }) => label === event.nativeEvent.actionName)?.onPress();
  },
});
