import { Platform } from 'react-native';
import { type LayoutAnimationsValues, LinearTransition } from 'react-native-reanimated';

/** Duration (ms) of a card's turning, growing and moving. */
export const FLIP = 400;

const glide = LinearTransition.duration(FLIP);
const glideBetween = glide.build();

/** Cards that change places move further than this, in points. */
const FAR = 100;

/**
 * On phones a card that grows moves those below a little with each frame. They follow at once: an animation for each
 * frame would only begin when the card has grown, and until then they would cover it.
 */
export function follow(values: LayoutAnimationsValues) {
  'worklet';
  const { currentOriginY, targetOriginY, targetHeight } = values;
  const isFar = Math.abs(targetOriginY - currentOriginY) > FAR;
  return glideBetween(isFar ? values : { ...values, currentHeight: targetHeight, currentOriginY: targetOriginY });
}

/** The animation of cards to a new place in their list. */
export const toNewPlace = Platform.OS === 'web' ? glide : follow;
