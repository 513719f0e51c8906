import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** One of the layers that lie on each other; a covered one is silent for screen readers. */
export const Layer = ({ isCovered, children }: { isCovered: boolean; children: ReactNode }) => (
  <View aria-hidden={isCovered} style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none' }]}>
    {children}
  </View>
);
