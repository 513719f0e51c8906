import type { AccessibilityProps } from 'react-native';

export type NamedAction = { label: string; onPress: () => void };

/** What a finger does by a swipe or a long press: phones' screen readers offer it by name. Of a view with `accessible`. */
export const namedActions = (
  actions: readonly NamedAction[],
): Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'> => ({
  accessibilityActions: actions.map(({ label }) => ({ name: label, label })),
  onAccessibilityAction: ({ nativeEvent }) => actions.find(({ label }) => label === nativeEvent.actionName)?.onPress(),
});
