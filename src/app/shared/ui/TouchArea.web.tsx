import { View } from 'react-native';

/** A browser has no `hitSlop`: what can be touched reaches as far as this invisible part of it. */
export const TouchArea = ({ slop }: { slop: number }) => (
  <View style={{ position: 'absolute', top: -slop, right: -slop, bottom: -slop, left: -slop }} />
);
