import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch } from '@/store/hooks';

import { useOpenItem } from '../../useOpenItem';

/** A video to follow. */
export function WorkoutItemVideo() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { video } = useOpenItem().item;
  const width = useFrameSize().width * 0.9;
  if (!video) return null;
  return (
    <Pressable
      aria-label="Play video"
      onPress={() => dispatch(setEmbeddedUrl(video.mediaUrl))}
      style={[styles.video, { height: (width * 2) / 3, width }]}
    >
      <Picture contentFit="cover" source={video.thumbnailUrl} style={styles.picture} />
      <View style={styles.play}>
        <GlyphIcon color="white" name="play" size={30} />
      </View>
    </Pressable>
  );
}

const useStyles = themed(() => ({
  video: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: 'black',
    borderRadius: radius.field,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  picture: { bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
  play: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
    borderRadius: radius.round,
    height: 72,
    justifyContent: 'center',
    width: 72,
  },
}));
