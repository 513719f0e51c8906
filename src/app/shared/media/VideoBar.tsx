/*
 * Shows the elapsed time and the seek bar at the bottom of a video, and on iOS a button for the
 * full screen. The player doesn't redraw anything as its time runs on, so the bar reads the time
 * from it four times a second while it plays. After 2.5 seconds of playing the bar hides, and a
 * pause brings it back.
 */
import type { VideoPlayer } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { phone } from '@/platform/phone';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

import { SeekBar } from './SeekBar';

type Props = { player: VideoPlayer; isPlaying: boolean; onFullScreen: () => void };

/** The time of a video, and a bar to move in it. Hides once the video has played for a while. */
export function VideoBar({ player, isPlaying, onFullScreen }: Props) {
  // The bar is mounted again when a video is replayed after its end, and so begins with the
  // player's present time.
  const [time, setTime] = useState(player.currentTime);
  const [isHidden, setHidden] = useState(false);

  useEffect(() => {
    // While the video is paused neither timer runs, so the bar stays visible. As `SeekBar` pauses
    // the video, it can't vanish under the finger either.
    if (!isPlaying) return;
    const clock = setInterval(() => setTime(player.currentTime), 250);
    const timer = setTimeout(() => setHidden(true), 2500);
    // Runs on each pause and when the bar leaves. It shows the bar again, and the next play counts
    // the 2.5 seconds anew.
    return () => {
      clearInterval(clock);
      clearTimeout(timer);
      setHidden(false);
    };
  }, [player, isPlaying]);

  if (isHidden) return null;
  return (
    <View style={styles.bar}>
      <Text color="white" size="small" minWidth={32}>
        {clockText(time)}
      </Text>
      <SeekBar isPlaying={isPlaying} onSeek={setTime} player={player} time={time} />
      {phone === 'ios' && (
        <Pressable aria-label="Full screen" onPress={onFullScreen} style={styles.fullScreen}>
          <View style={[styles.corner, styles.topRight]} />
          <View style={[styles.corner, styles.bottomLeft]} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * Rounds down and has no hours: 75.9 seconds give "1:15" and 3600 give "60:00".
 */
const clockText = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
    bottom: 0,
    flexDirection: 'row',
    gap: 12,
    height: 44,
    left: 0,
    paddingHorizontal: 16,
    position: 'absolute',
    right: 0,
  },
  fullScreen: { marginRight: -12 },
  corner: { borderColor: 'white', height: 8, position: 'absolute', width: 8 },
  topRight: { borderRightWidth: 2, borderTopWidth: 2, right: 14, top: 14 },
  bottomLeft: { borderBottomWidth: 2, borderLeftWidth: 2, bottom: 14, left: 14 },
});
