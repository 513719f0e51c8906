import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, Animated, View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { animateTo } from '../animateTo';
import { useRefresh } from './useRefresh';

/** How far to pull. The page moves by half of it. */
const FAR_ENOUGH = 120;
const OPEN = 60;

type Props = { onRefresh?: () => Promise<unknown>; children: ReactNode };

/** Pull to refresh for browsers, which have none. Goes around what scrolls. */
export function PullToRefresh({ onRefresh, children }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { isRefreshing, refresh } = useRefresh(onRefresh);
  const [pulled] = useState(() => new Animated.Value(0));
  const box = useRef<View>(null);

  useEffect(() => animateTo(pulled, isRefreshing ? OPEN : 0, 200), [isRefreshing, pulled]);

  const handlePull = useEffectEvent((way: number, isOver: boolean) => {
    if (!isOver) pulled.setValue(Math.min(way / 2, 1.5 * OPEN));
    else if (way > FAR_ENOUGH) refresh?.();
    else animateTo(pulled, 0, 200);
  });
  const isOffered = refresh !== undefined && !isRefreshing;
  useEffect(() => {
    if (isOffered) return followPull(box.current as unknown as HTMLElement, handlePull);
  }, [isOffered]);

  return (
    <View ref={box} style={styles.box}>
      <Animated.View
        aria-busy={isRefreshing}
        aria-hidden={!isRefreshing}
        aria-label="Loading"
        role="progressbar"
        style={[styles.spinner, { opacity: pulled.interpolate({ inputRange: [0, OPEN], outputRange: [0, 1] }) }]}
      >
        <ActivityIndicator animating={isRefreshing} color={colors.text} hidesWhenStopped={false} />
      </Animated.View>
      <Animated.View style={[styles.box, { transform: [{ translateY: pulled }] }]}>{children}</Animated.View>
    </View>
  );
}

/** Reports how far a finger has pulled down a list that is at its top. */
function followPull(box: HTMLElement, onPull: (way: number, isOver: boolean) => void) {
  let start: Touch | undefined;
  let way = 0;
  const isAtTop = (from: EventTarget | null) => {
    for (let part = from as HTMLElement | null; part && part !== box; part = part.parentElement) {
      if (part.scrollTop > 0) return false;
    }
    return true;
  };
  const listeners = {
    touchstart: ({ target, touches }: TouchEvent) => {
      start = touches.length === 1 && isAtTop(target) ? touches[0] : undefined;
      way = 0;
    },
    touchmove: (event: TouchEvent) => {
      const [touch] = event.touches;
      if (!start || !touch) return;
      const down = touch.clientY - start.clientY;
      // The first move decides whether it is a pull.
      if (!way && down <= Math.abs(touch.clientX - start.clientX)) {
        start = undefined;
        return;
      }
      way = Math.max(down, 1);
      if (event.cancelable) event.preventDefault();
      onPull(way, false);
    },
    touchend: () => {
      if (start && way) onPull(way, true);
      start = undefined;
    },
    touchcancel: () => {
      if (start && way) onPull(0, true);
      start = undefined;
    },
  };
  const entries = Object.entries(listeners) as [string, EventListener][];
  for (const [name, listener] of entries) box.addEventListener(name, listener, { passive: false });
  return () => {
    for (const [name, listener] of entries) box.removeEventListener(name, listener);
  };
}

const useStyles = themed(() => ({
  box: { flex: 1 },
  spinner: { alignItems: 'center', height: OPEN, justifyContent: 'center', left: 0, position: 'absolute', right: 0 },
}));
