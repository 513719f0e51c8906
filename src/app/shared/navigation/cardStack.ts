import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';

import { moving } from '@/shared/ui/motion';

import { pageStack } from './pageStack';

const quick = {
  animation: 'timing',
  config: {
    // A getter, as it is read at every transition.
    get duration() {
      return moving(250);
    },
  },
} as const;

/** On iOS a swipe from the left edge closes the card, as it does every page. */
const slideFrom = (side: 1 | -1): StackNavigationOptions => ({
  // Browsers animate only if some animation is named. `cardStyleInterpolator` decides what moves.
  animation: 'slide_from_bottom',
  cardStyleInterpolator: ({ current, layouts: { screen } }) => {
    const translateY = current.progress.interpolate({ inputRange: [0, 1], outputRange: [side * screen.height, 0] });
    return { cardStyle: { transform: [{ translateY }] } };
  },
  gestureDirection: 'horizontal',
  transitionSpec: { open: quick, close: quick },
});

export const fromBottom = slideFrom(1);
export const fromTop = slideFrom(-1);

/** Like `nativeStack`, with pages that can also slide in from above. */
export const cardStack = pageStack<StackNavigationOptions>(createStackNavigator, {
  // Without a tab bar a browser's card would grow with its list, and the list would lose its scroll position.
  cardStyle: { flex: 1 },
});
