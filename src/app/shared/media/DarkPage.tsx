import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { Overlay } from '@/shared/ui/Overlay';
import { OpenedView } from '@/shared/ui/reader/OpenedView';
import { usePresence } from '@/shared/ui/usePresence';

type Props = {
  isOpen: boolean;
  /** What it shows, for screen readers. */
  label: string;
  /** The opacity of the black background. */
  opacity?: number;
  /** Called by Android's back button and the browser's. Without it they do nothing. */
  onBack?: () => void;
  children: ReactNode;
};

/** A black page that slides over everything. */
export function DarkPage({ isOpen, label, opacity = 1, onBack, children }: Props) {
  const { height } = useWindowDimensions();
  const { isPresent, progress } = usePresence(isOpen);
  if (!isPresent) return null;

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  const shade = progress.interpolate({ inputRange: [0, 1], outputRange: [0, opacity] });
  return (
    <Overlay isLeaving={!isOpen} onBack={onBack}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.black, { opacity: shade }]} />
      <OpenedView aria-label={label} style={[styles.page, { transform: [{ translateY }] }]}>
        {children}
      </OpenedView>
    </Overlay>
  );
}

const styles = StyleSheet.create({ black: { backgroundColor: 'black' }, page: { flex: 1 } });
