import { fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import { Provider } from 'react-redux';

import { phone } from '@/platform/phone';
import { createAppStore } from '@/store/store';

import { Text } from '../Text';
import { List } from './List';

test('back at the top, an iPhone follows no view: the one before has gone, and may be a part of another row', () => {
  const list = <List data={['Ann']} keyExtractor={String} renderItem={({ item }) => <Text>{item}</Text>} />;
  render(<Provider store={createAppStore().store}>{list}</Provider>);
  const scroller = () => screen.UNSAFE_getByType(ScrollView);
  const follows = [500, 0].map((y) => {
    const size = { height: 800, width: 400 };
    fireEvent.scroll(scroller(), {
      nativeEvent: { contentOffset: { x: 0, y }, contentSize: size, layoutMeasurement: size },
    });
    return scroller().props.maintainVisibleContentPosition !== undefined;
  });
  // Android keeps no views to use them again. It would move all rows into others.
  expect(follows).toEqual([true, phone === 'android']);
});
