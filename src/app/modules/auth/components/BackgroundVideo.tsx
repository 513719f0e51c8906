import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useIsAppInFront } from '@/platform/useIsAppInFront';

/** A silent video in a loop. */
export function BackgroundVideo() {
  const [isPlaying, setPlaying] = useState(false);
  const player = useVideoPlayer(require('../../../../../assets/backgroundVideo.mp4'), (created) => {
    created.loop = true;
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    // Otherwise the screen of a phone that was put aside would never turn off.
    created.keepScreenOnWhilePlaying = false;
  });
  // The phone pauses the video in the background, and does not start it again.
  const isInFront = useIsAppInFront();
  useEffect(() => {
    if (isInFront) player.play();
  }, [isInFront, player]);
  return (
    <VideoView
      contentFit="cover"
      nativeControls={false}
      onFirstFrameRender={() => setPlaying(true)}
      player={player}
      playsInline
      // Hidden until its first frame, as it is black until then.
      style={[styles.video, { opacity: isPlaying ? 1 : 0 }]}
      surfaceType="textureView"
    />
  );
}

const styles = StyleSheet.create({
  video: { ...StyleSheet.absoluteFill, height: '100%', pointerEvents: 'none', width: '100%' },
});
