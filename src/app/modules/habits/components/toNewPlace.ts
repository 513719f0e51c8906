import { Platform } from 'react-native';
import { type LayoutAnimationsValues, LinearTransition } from 'react-native-reanimated';

/** How long (ms) a card turns, grows and glides. */
export const FLIP = 400;

const glide = LinearTransition.duration(FLIP);
const glideBetween = glide.build();

/** In points. Cards that change places move further. */
const FAR = 100;

/**
 * On a phone each frame of a card that grows moves those below it a little. They follow at once: a new glide for each
 * frame would begin when the card has grown, and until then they would cover it.
 */
export function follow(values: LayoutAnimationsValues) {
  'worklet';
  const { currentOriginY, targetOriginY, targetHeight } = values;
  const isFar = Math.abs(targetOriginY - currentOriginY) > FAR;
  return glideBetween(isFar ? values : { ...values, currentHeight: targetHeight, currentOriginY: targetOriginY });
}

/** How cards find a new place in their list. */
export const toNewPlace = Platform.OS === 'web' ? glide : follow;
