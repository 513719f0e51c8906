import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { under, type Zoom, zoomTo } from './zoom';

type Props = {
  /** In the coordinates of the content, with how much that is enlarged. */
  onTap: (place: { x: number; y: number }, scale: number) => void;
  children: ReactNode;
};

const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };
const DOUBLE = { scale: 2, ms: 250, points: 20 };

/** Two fingers, or two taps, enlarge its content. One finger scrolls the page. */
export function ZoomArea({ onTap, children }: Props) {
  const size = useSharedValue({ width: 0, height: 0 });
  const zoom = useSharedValue(WHOLE);
  const start = useSharedValue({ zoom: WHOLE, x: 0, y: 0 });
  const lastTap = useSharedValue({ time: 0, x: 0, y: 0 });

  const pinch = Gesture.Pinch()
    .onStart(({ focalX, focalY }) => {
      start.set({ zoom: zoom.get(), x: focalX, y: focalY });
    })
    .onUpdate(({ focalX, focalY, scale, numberOfPointers }) => {
      // The last finger to leave is no middle of two.
      if (numberOfPointers < 2) return;
      const from = start.get();
      zoom.set(zoomTo(from.zoom, from.zoom.scale * scale, from, { x: focalX, y: focalY }, size.get()));
    });

  // The first of two taps counts at once: what it does would come late otherwise.
  const tap = Gesture.Tap()
    .maxDistance(10)
    .runOnJS(true)
    .onEnd((event, isTap) => {
      if (!isTap) return;
      const { time, x, y } = lastTap.get();
      // On the screen: the first tap may have moved the page.
      const isDouble =
        Date.now() - time < DOUBLE.ms && Math.hypot(event.absoluteX - x, event.absoluteY - y) < DOUBLE.points;
      lastTap.set({ time: isDouble ? 0 : Date.now(), x: event.absoluteX, y: event.absoluteY });
      const now = zoom.get();
      if (isDouble) {
        const next = now.scale > 1 ? WHOLE : zoomTo(now, DOUBLE.scale, event, event, size.get());
        zoom.set(withTiming(next, { duration: 200 }));
      } else onTap(under(now, event), now.scale);
    });

  const style = useAnimatedStyle(() => {
    const { scale, x, y } = zoom.get();
    return { transform: [{ translateX: x }, { translateY: y }, { scale }] };
  });

  return (
    // Without `pan-y` no finger could scroll the page in a browser.
    <GestureDetector gesture={Gesture.Simultaneous(pinch, tap)} touchAction="pan-y">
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
