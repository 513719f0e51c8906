import { View, type ViewProps } from 'react-native';

import type { Swipes } from './SwipeArea';
import { useSwipe } from './useSwipe';

/** A browser shows every touch to the end, and lists keep theirs by `stopPropagation`. */
export const SwipeArea = ({ onSwipeLeft, onSwipeRight, threshold, ...view }: ViewProps & Swipes) => (
  <View {...view} {...useSwipe({ onSwipeLeft, onSwipeRight, threshold })} />
);
