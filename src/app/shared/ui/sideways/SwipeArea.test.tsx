import { render, screen } from '@testing-library/react-native';
import { Dimensions, View } from 'react-native';
import { NativeViewGestureHandler } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import { Carousel } from './Carousel';
import { SwipeArea } from './SwipeArea';

beforeEach(() => Dimensions.set({ window: { width: 400, height: 800, scale: 1, fontScale: 1 } }));

test.each([
  ['a quarter of the width and more, to the left', 4, -101, 90, 'left'],
  ['to the right', 4, 101, -90, 'right'],
  ['just a quarter', 4, 100, 0, undefined],
  ['further down than sideways', 4, 110, 110, undefined],
  ['a sixth where that is enough', 6, -70, 0, 'left'],
])('%s', (_, threshold, translationX, translationY, expected) => {
  const swiped: string[] = [];
  render(
    <SwipeArea
      onSwipeLeft={() => swiped.push('left')}
      onSwipeRight={() => swiped.push('right')}
      threshold={threshold}
    />,
  );
  fireGestureHandler(getByGestureTestId('swipe'), [{ translationX, translationY }]);
  expect(swiped).toEqual(expected ? [expected] : []);
});

test('pictures that scroll sideways in it hold their own against the swipe', () => {
  const pictures = <Carousel data={[1, 2]} itemWidth={300} keyExtractor={String} renderItem={() => <View />} />;
  render(<SwipeArea>{pictures}</SwipeArea>);
  expect(screen.UNSAFE_getAllByType(NativeViewGestureHandler)).toHaveLength(1);
});
