import type { AccessibilityProps } from 'react-native';

import { phone } from '@/platform/phone';

type Props = {
  min: number;
  max: number;
  now: number;
  /** How the value is read on an iPhone, where the number alone does not say enough. */
  text?: string;
  onStep: (by: 1 | -1) => void;
};

/** Of a view whose value screen readers change by a swipe up or down over it. */
export const adjustable = ({ min, max, now, text = String(now), onStep }: Props): AccessibilityProps => ({
  accessible: true,
  // Android asks for them. An iPhone would offer them a second time, by these names.
  accessibilityActions: phone === 'android' ? [{ name: 'increment' }, { name: 'decrement' }] : undefined,
  // An iPhone doesn't know the role "slider", and then takes no swipes.
  accessibilityRole: 'adjustable',
  'aria-valuemax': max,
  'aria-valuemin': min,
  'aria-valuenow': now,
  // Without it an iPhone reads a share in percent. With it Android is silent when the value changes.
  'aria-valuetext': phone === 'ios' ? text : undefined,
  onAccessibilityAction: ({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
});
