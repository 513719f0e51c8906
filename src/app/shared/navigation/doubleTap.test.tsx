import { StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openPages, renderInApp } from '../../../../tests/unit/app';
import { Pressable } from '../ui/Pressable';
import { navigationRef } from './navigationRef';

const Stack = createNativeStackNavigator();
const push = (name: string) => () => navigationRef.dispatch(StackActions.push(name));
const page = (name: string, next: string) => (
  <Stack.Screen name={name}>{() => <Pressable aria-label={`To ${next}`} onPress={push(next)} />}</Stack.Screen>
);

test('the second tap of a double one does nothing on the page that the first has opened', () => {
  renderInApp(
    <Stack.Navigator>
      {page('Folders', 'Files')}
      {page('Files', 'Text')}
      {page('Text', 'Folders')}
    </Stack.Navigator>,
  );
  const tap = (name: string, pageX = 100) =>
    fireEvent.press(screen.getByLabelText(name), { nativeEvent: { pageX, pageY: 200 } });
  tap('To Files');
  tap('To Text');
  tap('To Text');
  expect(openPages()).toEqual(['Folders', 'Files']);
  // One that was meant: at another place, or later.
  tap('To Text', 300);
  expect(openPages()).toEqual(['Folders', 'Files', 'Text']);
  act(() => jest.advanceTimersByTime(500));
  tap('To Folders', 300);
  expect(openPages()).toHaveLength(4);
});
