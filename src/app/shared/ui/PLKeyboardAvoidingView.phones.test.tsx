import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, View } from 'react-native';

import { phone } from '@/platform/phone';

import { PLKeyboardAvoidingView } from './PLKeyboardAvoidingView';

test('a page ends where the keyboard begins, whatever stands above and below it', () => {
  const place = { y: 103, height: 641 };
  jest.spyOn(View.prototype, 'measureInWindow').mockImplementation((tell) => tell(0, place.y, 390, place.height));
  render(<PLKeyboardAvoidingView>{null}</PLKeyboardAvoidingView>);
  const page = screen.UNSAFE_getByType(View);
  const room = () => StyleSheet.flatten(page.props.style)?.paddingBottom;
  const [comes, goes] =
    phone === 'ios' ? ['keyboardWillShow', 'keyboardWillHide'] : ['keyboardDidShow', 'keyboardDidHide'];

  expect(room()).toBeUndefined();
  act(() => void DeviceEventEmitter.emit(comes, { endCoordinates: { screenY: 508 } }));
  expect(room()).toBe(236);
  // The bar below it has gone.
  place.height = 741;
  fireEvent(page, 'layout');
  expect(room()).toBe(336);
  act(() => void DeviceEventEmitter.emit(goes));
  expect(room()).toBeUndefined();
});
