import { View, type ViewProps } from 'react-native';

import type { Swipes } from './SwipeArea';
import { useSwipe } from './useSwipe';

/** Browsers report every touch to its end. Lists inside keep theirs by `stopPropagation`. */
export const SwipeArea = ({ onSwipeLeft, onSwipeRight, threshold, ...view }: ViewProps & Swipes) => (
  <View {...view} {...useSwipe({ onSwipeLeft, onSwipeRight, threshold })} />
);
