import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Platform, ScrollView, StyleSheet } from 'react-native';

import { renderInApp } from '../../../../tests/unit/app';
import { stackOptions } from './StackHeader';
import { useFadingTitle } from './useFadingTitle';

const Page = () => <ScrollView onScroll={useFadingTitle('Journal')} testID="page" />;
const Stack = createStackNavigator();

test('the header title shows once the page has scrolled by more than 55', () => {
  // Only the script's own animations can be watched here.
  jest.replaceProperty(Platform, 'OS', 'web');
  renderInApp(
    <Stack.Navigator screenOptions={stackOptions}>
      <Stack.Screen name="Page" component={Page} />
    </Stack.Navigator>,
  );
  const opacityAt = (y: number) => {
    // It scrolls on.
    for (let frame = 0; frame < 11; frame++) {
      fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { x: 0, y } } });
      act(() => jest.advanceTimersByTime(16));
    }
    return StyleSheet.flatten(screen.getByText('Journal', { includeHiddenElements: true }).props.style).opacity;
  };
  expect([0, 55, 55.5, 300, 0].map(opacityAt)).toEqual([0, 0, 1, 1, 0]);
});
