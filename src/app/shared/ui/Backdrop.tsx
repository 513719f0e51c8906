import { Pressable, StyleSheet } from 'react-native';

import { firstTap } from '@/shared/navigation/doubleTap';

type Props = { onPress?: () => void; color?: string };

/** Without a colour, gestures on Android would go through to the page. */
const UNSEEN = 'rgba(0, 0, 0, 0.01)';

/**
 * Takes the touches beside what is drawn after it, such as a menu. Screen readers and keyboards have other ways to
 * close that.
 */
export const Backdrop = ({ onPress, color = UNSEEN }: Props) => (
  <Pressable
    // Otherwise an iPhone's screen reader stops here.
    accessible={false}
    aria-hidden
    onPress={onPress && firstTap(onPress)}
    style={[StyleSheet.absoluteFill, { backgroundColor: color }]}
    tabIndex={-1}
  />
);
