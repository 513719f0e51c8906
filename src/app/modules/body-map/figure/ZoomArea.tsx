import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import { under, type Zoom, zoomTo } from './zoom';

type Props = {
  /** In the coordinates of the content, with how much that is enlarged. */
  onTap: (place: { x: number; y: number }, scale: number) => void;
  /** What a tap does would undo something: it counts only when no second one follows. */
  isTapLate: boolean;
  children: ReactNode;
};

const WHOLE: Zoom = { scale: 1, x: 0, y: 0 };
const DOUBLE = { scale: 2, ms: 250, points: 20 };

/** Two fingers enlarge and move its content, two taps enlarge it. One finger scrolls the page. */
export function ZoomArea({ onTap, isTapLate, children }: Props) {
  const size = useSharedValue({ width: 0, height: 0 });
  const zoom = useSharedValue(WHOLE);
  const middle = useSharedValue({ x: 0, y: 0 });
  const lastTap = useSharedValue({ time: 0, x: 0, y: 0 });
  const lateTap = useSharedValue<ReturnType<typeof setTimeout> | undefined>(undefined);

  const pinch = Gesture.Pinch()
    // In a browser the pinch itself knows only its place on the page.
    .onTouchesMove(({ allTouches }) => {
      const sum = allTouches.reduce((all, { x, y }) => ({ x: all.x + x, y: all.y + y }), { x: 0, y: 0 });
      middle.set({ x: sum.x / allTouches.length, y: sum.y / allTouches.length });
    })
    .onChange(({ scaleChange }) => {
      const now = zoom.get();
      zoom.set(zoomTo(now, now.scale * scaleChange, middle.get(), middle.get(), size.get()));
    });
  const pan = Gesture.Pan()
    .minPointers(2)
    .averageTouches(true)
    .onChange(({ changeX: x, changeY: y }) => {
      const now = zoom.get();
      zoom.set(zoomTo(now, now.scale, { x: 0, y: 0 }, { x, y }, size.get()));
    });

  // The first of two taps counts at once, where it may: what it does would come late otherwise.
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
    // Without `pan-y` no finger could scroll the page in a browser.
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, tap)} touchAction="pan-y">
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
