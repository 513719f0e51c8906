import { Pressable, StyleSheet } from 'react-native';

import { firstTap } from '@/shared/navigation/doubleTap';

type Props = { onPress?: () => void; color?: string };

/** Takes the touches beside what is drawn after it. Screen readers and keyboards have other ways. */
export const Backdrop = ({ onPress, color }: Props) => (
  <Pressable
    aria-hidden
    onPress={onPress && firstTap(onPress)}
    style={[StyleSheet.absoluteFill, { backgroundColor: color }]}
    tabIndex={-1}
  />
);
