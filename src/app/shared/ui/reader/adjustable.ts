import type { AccessibilityProps } from 'react-native';

import { phone } from '@/platform/phone';

type Props = {
  min: number;
  max: number;
  now: number;
  /** Says the value on iPhones, where the number alone is not enough. */
  text?: string;
  onStep: (by: 1 | -1) => void;
};

/** For a view whose value screen readers change by a swipe up or down. */
export const adjustable = ({ min, max, now, text = String(now), onStep }: Props): AccessibilityProps => ({
  accessible: true,
  // Android needs them. iPhones would offer them a second time, by these names.
  accessibilityActions: phone === 'android' ? [{ name: 'increment' }, { name: 'decrement' }] : undefined,
  // iPhones don't know the role "slider", and would take no swipes.
  accessibilityRole: 'adjustable',
  'aria-valuemax': max,
  'aria-valuemin': min,
  'aria-valuenow': now,
  // Without it iPhones read a percentage. With it Android says nothing when the value changes.
  'aria-valuetext': phone === 'ios' ? text : undefined,
  onAccessibilityAction: ({ nativeEvent }) => onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
});
