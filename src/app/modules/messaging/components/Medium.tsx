import { View } from 'react-native';

import { isGif } from '@/shared/media/isGif';
import { pictureOf } from '@/shared/media/pictureOf';
import { useProportion } from '@/shared/media/useProportion';
import { VideoTile } from '@/shared/media/VideoTile';
import { setDisplayedMedia } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { ShownMedium } from '@/shared/types';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch } from '@/store/hooks';

const SIZE = { height: 190, width: 250 };
/** Narrowest proportion: longer screenshots are cut. A press shows them whole. */
const NARROWEST = 0.5;

/** The photo, GIF or video of a message or notification. A press on a photo shows it whole. */
export function Medium({ medium }: { medium: ShownMedium }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { type, mediaUrl } = medium;
  const { proportion, learn } = useProportion(mediaUrl, SIZE.width / SIZE.height);
  if (type === 'VIDEO') return <VideoTile {...SIZE} key={mediaUrl} style={styles.video} video={medium} />;
  const source = pictureOf(medium);
  if (type === 'EMBED_LINK' || !source) return null;
  const picture = (
    <Picture
      alt={isGif(medium) ? 'GIF' : undefined}
      contentFit="cover"
      onLoad={({ source }) => learn(source)}
      recyclingKey={mediaUrl}
      source={source}
      style={[styles.picture, { aspectRatio: Math.max(NARROWEST, proportion) }]}
    />
  );
  if (isGif(medium)) return <View style={styles.frame}>{picture}</View>;
  return (
    <Pressable
      aria-label="View photo"
      onPress={() => dispatch(setDisplayedMedia('image', source, true))}
      style={styles.frame}
    >
      {picture}
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  // The width is limited here, not on the picture: phones would take its height from the full width.
  frame: { maxWidth: '100%', width: SIZE.width },
  picture: { backgroundColor: colors.control, borderRadius: radius.field, width: '100%' },
  video: { maxWidth: '100%' },
}));
