import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  isCovered: boolean;
  /** It moves out, and is no longer there for a finger. */
  isLeaving?: boolean;
  /** Of the menu; sheets and dialogs have names of their own. */
  label?: string;
  /** Holds the pages: a browser's screen reader can go there at once. */
  isMain?: boolean;
  children: ReactNode;
};

/** One of the layers that lie on each other; a covered one is silent for screen readers. */
export const Layer = ({ isCovered, isLeaving, label, children }: Props) => (
  <View
    aria-hidden={isCovered}
    aria-label={label}
    style={[StyleSheet.absoluteFill, { pointerEvents: isLeaving ? 'box-only' : 'box-none' }]}
  >
    {children}
  </View>
);
