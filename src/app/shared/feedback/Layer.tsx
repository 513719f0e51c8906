import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useReadAgain } from '@/shared/ui/reader/readerFocus';

type Props = {
  isCovered: boolean;
  /** It is moving out, and takes no touches any more. */
  isLeaving?: boolean;
  /** The name of the menu's layer. Sheets and dialogs name themselves. */
  label?: string;
  /** Holds the pages: a browser's screen reader can go there at once. */
  isMain?: boolean;
  /** What a gesture of an iPhone's screen reader does, as the back button of Android and Escape in a browser. */
  onBack?: () => void;
  children: ReactNode;
};

/** One of the layers that lie on each other; a covered one is silent for screen readers. */
export function Layer({ isCovered, isLeaving, label, onBack, children }: Props) {
  const layer = useRef<View>(null);
  useReadAgain(layer, isCovered, Boolean(label));
  return (
    <View
      aria-hidden={isCovered}
      aria-label={label}
      // Else phones would make a view of it only while it is covered, and take all that is in it off the screen to put it
      // there: inputs lose the focus by that.
      collapsable={false}
      onAccessibilityEscape={onBack && (() => onBack())}
      ref={layer}
      style={[StyleSheet.absoluteFill, { pointerEvents: isLeaving ? 'box-only' : 'box-none' }]}
    >
      {children}
    </View>
  );
}
