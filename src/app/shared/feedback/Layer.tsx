import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { useReadAgain } from '@/shared/ui/reader/readerFocus';

type Props = {
  isCovered: boolean;
  /** The layer is moving out, and takes no more touches. */
  isLeaving?: boolean;
  /** Names the menu's layer. Sheets and dialogs name themselves. */
  label?: string;
  /** Holds the pages: a browser's screen reader can go there at once. */
  isMain?: boolean;
  /** Called by the "escape" gesture of an iPhone's screen reader. Android's back button and Escape do the same. */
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
      // Otherwise phones give it a view only while it is covered, and move its content there: inputs lose the focus.
      collapsable={false}
      onAccessibilityEscape={onBack && (() => onBack())}
      ref={layer}
      style={[StyleSheet.absoluteFill, { pointerEvents: isLeaving ? 'box-only' : 'box-none' }]}
    >
      {children}
    </View>
  );
}
