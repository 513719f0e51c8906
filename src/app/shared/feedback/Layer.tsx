import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  isCovered: boolean;
  /** Of the menu; sheets and dialogs have names of their own. */
  label?: string;
  children: ReactNode;
};

/** One of the layers that lie on each other; a covered one is silent for screen readers. */
export const Layer = ({ isCovered, label, children }: Props) => (
  <View aria-hidden={isCovered} aria-label={label} style={[StyleSheet.absoluteFill, { pointerEvents: 'box-none' }]}>
    {children}
  </View>
);
