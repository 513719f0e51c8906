import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { AccessibilityInfo, View } from 'react-native';

import { phone } from '@/platform/phone';
import { Dialog } from '@/shared/feedback/Dialog';
import { RichText } from '@/shared/text/RichText';

import { renderInApp } from '../../../../../tests/unit/app';
import { CustomSwitch } from '../fields/CustomSwitch';
import { SheetTextInput } from '../fields/SheetTextInput';
import { PageDots } from '../PageDots';
import { PopupMenu } from '../PopupMenu';
import { Pressable, Untouched } from '../Pressable';
import { LiveText } from './LiveText';
import { namedActions } from './namedActions';

// The testing library finds what a browser would name. Here is what the phones' own views are given.

test('a switch has its name', () => {
  render(<CustomSwitch aria-label="Share my data" value />);
  expect(screen.getByLabelText('Share my data').props.accessibilityLabel).toBe('Share my data');
});

test('an input that is filled keeps its name: Android reads the text instead, and then the hint', () => {
  render(<SheetTextInput aria-label="Reps" placeholder="8" value="10" />);
  expect(screen.getByLabelText('Reps').props.accessibilityHint).toBe(phone === 'android' ? 'Reps' : undefined);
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

test('a screen reader goes to what opens, and back to the button that has opened it', () => {
  const moves = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mock.calls;
  const settle = () => act(() => void jest.advanceTimersByTime(1000));
  renderInApp(
    <PopupMenu items={[{ glyph: 'pencil', label: 'Edit', onPress: jest.fn() }]} label="Options">
      {null}
    </PopupMenu>,
  );
  settle();
  expect(moves).toEqual([]);

  const button = { currentTarget: 'the button' };
  fireEvent.press(screen.getByLabelText('Options'), button);
  settle();
  expect(moves).toMatchObject([[{ props: { role: 'menu' } }, 'focus']]);

  // Two fingers that draw a Z.
  fireEvent(screen.getByText('Edit'), 'accessibilityEscape');
  expect(screen.queryByText('Edit')).toBeNull();
  settle();
  expect(moves.slice(1)).toEqual([[button.currentTarget, 'focus']]);
});

function Message() {
  const [isOpen, setOpen] = useState(false);
  const open = () => setOpen(true);
  return (
    <>
      <Pressable aria-label="Send" onPress={jest.fn()} />
      <RichText onHashtag={open} testID="text" text="Leg day #squats" />
      <View accessible aria-label="9:30" {...namedActions([{ label: 'Report', onPress: open }])} />
      <Dialog isOpen={isOpen} onCancel={() => setOpen(false)} title="Opened">
        {null}
      </Dialog>
    </>
  );
}

test('what a link or a named action has opened leads back there, not to the button that was pressed before', () => {
  const moves = jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mock.calls;
  const settle = () => act(() => void jest.advanceTimersByTime(1000));
  const close = () => {
    settle();
    fireEvent(screen.getByRole('heading', { name: 'Opened' }), 'accessibilityEscape');
    settle();
  };
  renderInApp(<Message />);
  fireEvent.press(screen.getByLabelText('Send'), { currentTarget: 'the button' });
  fireEvent.press(screen.getByText('#squats'));
  close();
  expect(moves.at(-1)).toMatchObject([{ props: { testID: 'text' } }, 'focus']);

  const time = { currentTarget: 'the time', nativeEvent: { actionName: 'Report' } };
  fireEvent(screen.getByLabelText('9:30'), 'accessibilityAction', time);
  close();
  expect(moves.at(-1)).toEqual([time.currentTarget, 'focus']);
});

test('an iPhone presses without a touch, and only what a touch could press', () => {
  const handlePress = jest.fn();
  const page = (isUntouched: boolean) => (
    <Untouched value={isUntouched}>
      <Pressable aria-label="Save" onPress={handlePress} />
    </Untouched>
  );
  const { rerender } = render(page(true));
  const tap = () => fireEvent(screen.getByLabelText('Save'), 'accessibilityTap');
  tap();
  expect(screen.getByLabelText('Save')).toBeDisabled();
  expect(handlePress).not.toHaveBeenCalled();
  rerender(page(false));
  tap();
  expect(handlePress).toHaveBeenCalledTimes(phone === 'ios' ? 1 : 0);
});
