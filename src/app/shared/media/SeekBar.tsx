/*
 * Turns touches on a bar, and the steps of a screen reader, into positions in a video. The time
 * shown belongs to the parent: `seek` moves the player, `onSeek` reports where it went, and the
 * new `time` comes back as a prop. A touch runs through `handleStart`, `follow` and `handleEnd`,
 * and the video is paused in between.
 */
import type { VideoPlayer } from 'expo-video';
import { useRef, useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { adjustable } from '@/shared/ui/reader/adjustable';

type Props = { player: VideoPlayer; isPlaying: boolean; time: number; onSeek: (time: number) => void };

/** Seconds by which a screen reader's gesture moves the video. */
const STEP = 5;

function seek(player: VideoPlayer, time: number) {
  // A finger may leave the bar: in a video of 60 seconds, 75 becomes 60 and -5 becomes 0. The
  // limited time is returned, so that the bar shows the place where the player really is.
  const wanted = Math.max(0, Math.min(time, player.duration));
  player.currentTime = wanted;
  return wanted;
}

/** The video pauses while a finger looks for a place in it. */
export function SeekBar({ player, isPlaying, time, onSeek }: Props) {
  // Not 0, so that `follow` has something to divide by before the layout is known.
  const [width, setWidth] = useState(1);
  // Whether the video was playing when the finger came down.
  const playsOn = useRef(false);

  const moveTo = (wanted: number) => onSeek(seek(player, wanted));
  const follow = ({ nativeEvent }: GestureResponderEvent) => moveTo((nativeEvent.locationX / width) * player.duration);
  const handleStart = (event: GestureResponderEvent) => {
    // Has to come before `pause`, which ends the playing. A video that was already paused stays so
    // when the finger leaves.
    playsOn.current = isPlaying;
    player.pause();
    follow(event);
  };
  const handleEnd = () => {
    if (playsOn.current) player.play();
  };

  // The duration is 0 until the video is known, and dividing by it would give no valid width.
  const share = player.duration > 0 ? time / player.duration : 0;
  return (
    <View
      {...adjustable({
        min: 0,
        max: Math.round(player.duration),
        now: Math.round(time),
        text: `${Math.round(time)} seconds`,
        // One step forward from 58 seconds asks for 63, which `seek` cuts to the end of a video of
        // 60.
        onStep: (by) => moveTo(time + by * STEP),
      })}
      aria-label="Position"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onResponderGrant={handleStart}
      onResponderMove={follow}
      onResponderRelease={handleEnd}
      onResponderTerminate={handleEnd}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={styles.touchArea}
    >
      <View style={styles.track}>
        <View style={[styles.played, { width: `${share * 100}%` }]} />
      </View>
      <View style={[styles.thumb, { left: `${share * 100}%` }]} />
    </View>
  );
}

/**
 * The margin of `thumb` is half its width, so its middle marks the place.
 */
const styles = StyleSheet.create({
  // Only the outer area takes touches, whose place is measured from its edge.
  touchArea: { flex: 1, height: 44, justifyContent: 'center', pointerEvents: 'box-only' },
  track: { backgroundColor: 'rgba(255,255,255,0.4)', borderRadius: radius.round, height: 4, overflow: 'hidden' },
  played: { backgroundColor: 'white', height: 4 },
  thumb: {
    backgroundColor: 'white',
    borderRadius: radius.round,
    height: 14,
    marginLeft: -7,
    position: 'absolute',
    width: 14,
  },
});
