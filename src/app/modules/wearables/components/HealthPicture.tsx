import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Picture } from '@/shared/ui/Picture';

type Props = { colours: readonly [string, string]; children: ReactNode; style?: StyleProp<ViewStyle> };

/** The top of the pages that lead to a connection: the weight room, tinted. */
export const HealthPicture = ({ colours, children, style }: Props) => (
  <View style={[styles.place, style]}>
    <Picture
      contentFit="cover"
      source={require('../../../../../assets/errorBackground.jpg')}
      style={StyleSheet.absoluteFill}
    />
    <LinearGradient colors={colours} style={StyleSheet.absoluteFill} />
    {children}
  </View>
);

const styles = StyleSheet.create({ place: { overflow: 'hidden' } });
