/*
 * Plays one video with controls of its own: a surface over the picture that starts and pauses it,
 * and a `VideoBar` below. The player is the source of truth. Presses call it, and its events come
 * back as `isPlaying` and `status`, from which the signs on the picture follow. The component
 * itself keeps the size of the picture, whether the video has ended, and whether it fills the
 * screen.
 */
import { useEvent, useEventListener } from 'expo';
import { type VideoPlayer as Player, useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { radius } from '@/shared/theme/scale';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';

import { pictureSize } from './pictureSize';
import { playerSize } from './playerSize';
import { VideoBar } from './VideoBar';

/**
 * For the log alone. What the user sees of a failed video comes from `status`.
 */
const logFailure = (error: unknown) => console.debug('Video', error);

function rewind(player: Player) {
  player.pause();
  player.currentTime = 0;
}

type Props = {
  url: string;
  /** Its size within a list. Otherwise it is as large as the screen allows. */
  size?: { width: number; height: number };
};

/** Plays as soon as it is drawn. A press on the picture pauses it or lets it go on. */
export function VideoPlayer({ url, size }: Props) {
  const screen = useFrameSize();
  const view = useRef<VideoView>(null);
  const player = useVideoPlayer(url, (created) => {
    // Otherwise the music that somebody trains to would stop, and stay off.
    created.audioMixingMode = 'mixWithOthers';
  });
  // The second value of each call is what holds until the first event arrives.
  const { isPlaying } = useEvent(player, 'playingChange', { isPlaying: player.playing });
  const { status, error } = useEvent(player, 'statusChange', { status: player.status });
  // Unknown until the video has played for the first time. `playerSize` is called without it until
  // then.
  const [picture, setPicture] = useState<{ width: number; height: number }>();
  const [hasEnded, setEnded] = useState(false);
  const [isFullScreen, setFullScreen] = useState(false);

  // Depends on the player, so a new one starts as well, while a redraw doesn't restart a paused
  // video.
  useEffect(() => player.play(), [player]);
  useEventListener(player, 'playingChange', (change) => {
    // A pause must not touch `hasEnded`: the rewinding at the end pauses too, and the bar has to
    // stay hidden after it.
    if (!change.isPlaying) return;
    setEnded(false);
    // Waits for playing, and for a view to measure with. Once the size is known it isn't asked for
    // again, but after a failure the next start tries once more.
    if (view.current && !picture) pictureSize(player, view.current).then(setPicture, logFailure);
  });
  // After the end the video waits at its start with the play sign and without the bar, until
  // `playingChange` reports that it plays again.
  useEventListener(player, 'playToEnd', () => {
    setEnded(true);
    rewind(player);
  });
  useEffect(() => {
    // In an effect, so that an error is logged once and not at each redraw.
    if (error) logFailure(error);
  }, [error]);

  const handleFullScreen = () => {
    // The video goes to the full screen paused. The system's controls are switched on when the
    // view reports that it has entered, and off again when it leaves.
    player.pause();
    view.current?.enterFullscreen().catch(logFailure);
  };

  const hasFailed = status === 'error';
  // An idle player counts as loading unless it says that it is playing, so the spinner doesn't
  // cover a running picture.
  const isLoading = status === 'loading' || (status === 'idle' && !isPlaying);
  // At most one sign lies on the picture: the warning after a failure, the spinner while loading,
  // or the play sign while paused. After a failure the surface is disabled and the bar is gone.
  return (
    <View style={size ? [styles.small, size] : [styles.player, playerSize(screen, picture)]}>
      <VideoView
        contentFit="contain"
        nativeControls={isFullScreen}
        onFullscreenEnter={() => setFullScreen(true)}
        onFullscreenExit={() => setFullScreen(false)}
        player={player}
        playsInline
        ref={view}
        style={styles.video}
      />
      <Pressable
        aria-label={isPlaying ? 'Pause' : 'Play'}
        isDisabled={hasFailed}
        onPress={() => (isPlaying ? player.pause() : player.play())}
        style={[StyleSheet.absoluteFill, styles.surface]}
      >
        {hasFailed && <GlyphIcon color="white" name="warning" size={40} />}
        {isLoading && <ActivityIndicator color="white" size="large" />}
        {!hasFailed && !isLoading && !isPlaying && (
          <View style={styles.circle}>
            <GlyphIcon color="#ffffff" name="play" size={40} />
          </View>
        )}
      </Pressable>
      {!hasFailed && !hasEnded && <VideoBar isPlaying={isPlaying} onFullScreen={handleFullScreen} player={player} />}
    </View>
  );
}

/**
 * The left padding of `circle` moves the play sign 5 points to the right of the middle, as its
 * triangle would otherwise seem too far left.
 */
const styles = StyleSheet.create({
  player: { alignSelf: 'center', backgroundColor: 'black', borderRadius: 20, marginTop: 40, overflow: 'hidden' },
  small: { backgroundColor: 'black' },
  video: { height: '100%', width: '100%' },
  surface: { alignItems: 'center', justifyContent: 'center' },
  circle: {
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
    borderRadius: radius.round,
    height: 100,
    justifyContent: 'center',
    paddingLeft: 10,
    width: 100,
  },
});
