import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { useIsAppInFront } from '@/platform/useIsAppInFront';

/** Silent, and without end. */
export function BackgroundVideo() {
  const [isPlaying, setPlaying] = useState(false);
  const player = useVideoPlayer(require('../../../../../assets/backgroundVideo.mp4'), (created) => {
    created.loop = true;
    created.muted = true;
    created.audioMixingMode = 'mixWithOthers';
    // A video would keep the screen of a phone that was laid aside from ever turning off.
    created.keepScreenOnWhilePlaying = false;
  });
  // The phone pauses it behind another app, and does not start it again.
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
      // Until its first frame it is black, and so would be the screen.
      style={[styles.video, { opacity: isPlaying ? 1 : 0 }]}
      surfaceType="textureView"
    />
  );
}

const styles = StyleSheet.create({
  video: { ...StyleSheet.absoluteFill, height: '100%', pointerEvents: 'none', width: '100%' },
});
