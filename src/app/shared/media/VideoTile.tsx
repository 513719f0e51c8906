import { lazy, Suspense, useEffect, useId } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { fetchCode } from '@/shared/fetchCode';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { sharedList } from '@/shared/sharedList';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';

const VideoPlayer = lazy(() => fetchCode(async () => ({ default: (await import('./VideoPlayer')).VideoPlayer })));

/** The one tile that plays: another one that starts stops it. */
const playing = sharedList<string>();

type Props = {
  video: Pick<MediaItem, 'mediaUrl' | 'thumbnailUrl'>;
  width: number;
  height: number;
  /** Called with the size of the preview picture. */
  onPicture?: (picture: { width: number; height: number }) => void;
  style?: StyleProp<ViewStyle>;
};

/** A video in a list. It loads when it is first pressed, and stops when its page is covered or it has left the view. */
export function VideoTile({ video: { mediaUrl, thumbnailUrl }, width, height, onPicture, style }: Props) {
  const styles = useStyles();
  const id = useId();
  const isInFront = useIsInFront();
  const isPlaying = playing.useItems()[0] === id;
  useEffect(() => {
    const stop = () => playing.change((now) => (now[0] === id ? [] : now));
    if (!isInFront) stop();
    return stop;
  }, [id, isInFront]);

  const size = [styles.frame, { height, width }, style];
  if (isPlaying) {
    return (
      <View style={size}>
        <Suspense fallback={<ActivityIndicator color="white" />}>
          <VideoPlayer size={{ height, width }} url={mediaUrl} />
        </Suspense>
      </View>
    );
  }
  return (
    <Pressable aria-label="Play video" onPress={() => playing.change(() => [id])} style={size}>
      {thumbnailUrl ? (
        <Picture
          contentFit="cover"
          onLoad={({ source }) => onPicture?.(source)}
          source={thumbnailUrl}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      <View style={styles.circle}>
        <GlyphIcon color="white" name="play" size={24} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(() => ({
  frame: {
    alignItems: 'center',
    backgroundColor: 'black',
    borderRadius: radius.field,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  circle: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    borderRadius: radius.round,
    height: 56,
    justifyContent: 'center',
    paddingLeft: 4,
    width: 56,
  },
}));
