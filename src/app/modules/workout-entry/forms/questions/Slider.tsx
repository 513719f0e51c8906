import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { adjustable } from '@/shared/ui/reader/adjustable';

import { type SliderProps, SliderTrack, valueAt, within } from './SliderTrack';

/** A slider for whole numbers. Its thumb follows the finger, and a press on the track moves it there. */
export function Slider({ label, onChange, onRelease, ...place }: SliderProps) {
  const { min, max, value } = place;
  const [width, setWidth] = useState(0);

  const follow = ({ x }: { x: number }) => onChange(valueAt(x, width, place));
  // The page still scrolls under a finger that moves up or down.
  const drag = Gesture.Pan()
    .activeOffsetX([-4, 4])
    .failOffsetY([-12, 12])
    .onUpdate(follow)
    .onFinalize(onRelease)
    .runOnJS(true);
  const tap = Gesture.Tap()
    // By default a tap counts only for half a second.
    .maxDuration(60_000)
    .onEnd((event) => {
      follow(event);
      onRelease();
    })
    .runOnJS(true);
  const step = (by: number) => {
    onChange(within(value + by, place));
    onRelease();
  };

  return (
    <GestureDetector gesture={Gesture.Race(drag, tap)}>
      <View
        {...adjustable({ min, max, now: value, onStep: step })}
        aria-label={label}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        style={styles.area}
      >
        <SliderTrack {...place} />
      </View>
    </GestureDetector>
  );
}

const styles = StyleSheet.create({ area: { flex: 1, height: 56, justifyContent: 'center' } });
