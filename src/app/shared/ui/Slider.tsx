import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { type SliderProps, SliderTrack, THUMB } from './SliderTrack';

/** A whole number between two others, by a thumb that follows the finger. A press on the track brings it there. */
export function Slider({ label, onChange, onRelease, ...place }: SliderProps) {
  const { min, max, value } = place;
  const [width, setWidth] = useState(THUMB + 1);

  const follow = ({ x }: { x: number }) => {
    const share = Math.min(1, Math.max(0, (x - THUMB / 2) / (width - THUMB)));
    onChange(min + Math.round(share * (max - min)));
  };
  // A page below scrolls on under a finger that moves up or down.
  const drag = Gesture.Pan()
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onUpdate(follow)
    .onEnd(onRelease)
    .runOnJS(true);
  const tap = Gesture.Tap()
    .onEnd((event) => {
      follow(event);
      onRelease();
    })
    .runOnJS(true);
  const step = (by: number) => {
    onChange(Math.min(max, Math.max(min, value + by)));
    onRelease();
  };

  return (
    <GestureDetector gesture={Gesture.Race(drag, tap)}>
      <View
        accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
        accessible
        aria-label={label}
        aria-valuemax={max}
        aria-valuemin={min}
        aria-valuenow={value}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        role="slider"
        style={styles.area}
      >
        <SliderTrack {...place} />
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, height: 56, justifyContent: 'center' } });
