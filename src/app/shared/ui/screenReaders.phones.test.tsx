import { fireEvent, render, screen } from '@testing-library/react-native';
import { AccessibilityInfo } from 'react-native';

import { phone } from '@/platform/phone';

import { CustomSwitch } from './CustomSwitch';
import { LiveText } from './LiveText';
import { PageDots } from './PageDots';

// The testing library finds what a browser would name. Here is what the phones' own views are given.

test('a switch has its name', () => {
  render(<CustomSwitch aria-label="Share my data" value />);
  expect(screen.getByLabelText('Share my data').props.accessibilityLabel).toBe('Share my data');
});

test('a swipe up or down changes a value, which an iPhone reads as it is and not as a share', () => {
  const handleMove = jest.fn();
  render(<PageDots count={4} index={1} onMove={handleMove} />);
  const dots = screen.getByLabelText('Page 2 of 4');
  expect(dots.props.accessibilityRole).toBe('adjustable');
  expect(dots.props['aria-valuetext']).toBe(phone === 'ios' ? '2' : undefined);
  for (const actionName of ['increment', 'decrement']) {
    fireEvent(dots, 'accessibilityAction', { nativeEvent: { actionName } });
  }
  expect(handleMove.mock.calls).toEqual([[2], [0]]);
});

test('a text that changes is read: by Android itself, by an iPhone when it is told to', () => {
  const { rerender } = render(<LiveText>Today</LiveText>);
  const { announceForAccessibilityWithOptions: tell } = AccessibilityInfo;
  expect(tell).not.toHaveBeenCalled();
  rerender(<LiveText>Yesterday</LiveText>);
  expect(screen.getByText('Yesterday').props.accessibilityLiveRegion).toBe('polite');
  expect(jest.mocked(tell).mock.calls).toEqual(phone === 'ios' ? [['Yesterday', { queue: true }]] : []);
});
