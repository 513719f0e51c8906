import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { under, type Zoom, zoomTo } from './zoom';

type Props = {
  /** `place` is in the content's coordinates, `scale` its magnification. */
  onTap: (place: { x: number; y: number }, scale: number) => void;
  /** A tap would undo something, and so waits until it can't be the first of a double tap. */
  isTapLate: boolean;
  children: ReactNode;
};

const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };
const DOUBLE = { scale: 2, ms: 250, points: 20 };

/** The middle between two fingers, and their distance. */
function placeOf([a, b]: { x: number; y: number }[]) {
  'worklet';
  if (!a || !b) return { x: 0, y: 0, apart: 1 };
  return { x: (a.x + b.x) / 2, y: (a.y + b.y) / 2, apart: Math.max(1, Math.hypot(a.x - b.x, a.y - b.y)) };
}

/** An area that two fingers enlarge and move, and a double tap enlarges. One finger scrolls the page. */
export function ZoomArea({ onTap, isTapLate, children }: Props) {
  const size = useSharedValue({ width: 0, height: 0 });
  const zoom = useSharedValue(WHOLE);
  const fingers = useSharedValue<ReturnType<typeof placeOf> | null>(null);
  const lastTap = useSharedValue({ time: 0, x: 0, y: 0 });
  const lateTap = useSharedValue<ReturnType<typeof setTimeout> | undefined>(undefined);

  // Takes over at the second finger. A pinch gesture would take longer, and let the page scroll.
  const pinch = Gesture.Manual()
    .onTouchesDown(({ allTouches }, gesture) => {
      if (allTouches.length !== 2) return;
      fingers.set(placeOf(allTouches));
      gesture.activate();
    })
    .onTouchesMove(({ allTouches }) => {
      const before = fingers.get();
      if (!before || allTouches.length !== 2) return;
      const place = placeOf(allTouches);
      const now = zoom.get();
      fingers.set(place);
      zoom.set(zoomTo(now, (now.scale * place.apart) / before.apart, before, place, size.get()));
    })
    .onTouchesUp((_, gesture) => (fingers.get() ? gesture.end() : gesture.fail()))
    .onFinalize(() => fingers.set(null));

  // A single tap acts without waiting for a second one, unless `isTapLate`: otherwise every tap would seem slow.
  const tap = Gesture.Tap()
    .maxDistance(10)
    .runOnJS(true)
    .onEnd((event, isTap) => {
      if (!isTap) return;
      const { time, x, y } = lastTap.get();
      // Measured on the screen, as the first tap may have moved the page.
      const isDouble =
        Date.now() - time < DOUBLE.ms && Math.hypot(event.absoluteX - x, event.absoluteY - y) < DOUBLE.points;
      lastTap.set({ time: isDouble ? 0 : Date.now(), x: event.absoluteX, y: event.absoluteY });
      const now = zoom.get();
      clearTimeout(lateTap.get());
      if (isDouble) {
        const next = now.scale > 1 ? WHOLE : zoomTo(now, DOUBLE.scale, event, event, size.get());
        zoom.set(withTiming(next, { duration: 200 }));
      } else {
        const act = () => onTap(under(now, event), now.scale);
        if (isTapLate) lateTap.set(setTimeout(act, DOUBLE.ms));
        else act();
      }
    });

  const style = useAnimatedStyle(() => {
    const { scale, x, y } = zoom.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return (
    // Without `pan-y` a finger can't scroll the page in a browser.
    <GestureDetector gesture={Gesture.Race(pinch, tap)} touchAction="pan-y">
      <View collapsable={false} onLayout={({ nativeEvent }) => size.set(nativeEvent.layout)} style={styles.area}>
        <Animated.View style={[styles.content, style]}>{children}</Animated.View>
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  area: { overflow: 'hidden', width: '100%' },
  content: { alignItems: 'center', transformOrigin: 'top left' },
});
