import { useFrameSize } from '@/platform/frame';
import { isGif } from '@/shared/media/isGif';
import { mediumName } from '@/shared/media/mediumName';
import { pictureOf } from '@/shared/media/pictureOf';
import { useProportion } from '@/shared/media/useProportion';
import { VideoTile } from '@/shared/media/VideoTile';
import { setDisplayedMedia } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch } from '@/store/hooks';

const LEAST_VIDEO = 225;

/** The photo, GIF or video of a post, as wide as the page. */
export function PostMedium({ medium }: { medium: MediaItem }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { width } = useFrameSize();
  const { type, mediaUrl, thumbnailUrl } = medium;
  const isVideo = type === 'VIDEO';
  const { proportion, learn } = useProportion((isVideo && thumbnailUrl) || mediaUrl, isVideo ? 16 / 9 : 4 / 3);
  const height = Math.round(width / proportion);

  if (isVideo)
    return (
      <VideoTile
        height={Math.max(LEAST_VIDEO, height)}
        onPicture={learn}
        style={styles.video}
        video={medium}
        width={width}
      />
    );
  const source = pictureOf(medium);
  if (type === 'EMBED_LINK' || !source) return null;
  const picture = (
    <Picture
      alt={isGif(medium) ? mediumName(medium) : undefined}
      contentFit="cover"
      onLoad={({ source }) => learn(source)}
      source={source}
      style={[styles.picture, { height, width }]}
    />
  );
  if (isGif(medium)) return picture;
  return (
    <Pressable aria-label={mediumName(medium)} onPress={() => dispatch(setDisplayedMedia('image', source, true))}>
      {picture}
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  picture: { backgroundColor: colors.control },
  video: { borderRadius: 0 },
}));
