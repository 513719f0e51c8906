import { Image } from 'expo-image';

import { isGif } from '@/shared/media/isGif';
import { VideoTile } from '@/shared/media/VideoTile';
import { setDisplayedMedia } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch } from '@/store/hooks';

const SIZE = { height: 190, width: 250 };

/** The photo, GIF or video of a message or notification. A press on a photo shows it whole. */
export function Medium({ medium }: { medium: MediaItem }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { type, mediaUrl } = medium;
  if (type === 'VIDEO') return <VideoTile {...SIZE} key={mediaUrl} video={medium} />;
  const picture = { recyclingKey: mediaUrl, source: mediaUrl };
  if (isGif(medium)) return <Image {...picture} accessibilityLabel="GIF" contentFit="contain" style={styles.gif} />;
  if (type !== 'IMAGE') return null;
  return (
    <Pressable aria-label="View photo" onPress={() => dispatch(setDisplayedMedia('image', mediaUrl))}>
      <Image {...picture} contentFit="cover" style={styles.photo} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  photo: { ...SIZE, backgroundColor: colors.control, borderRadius: radius.field },
  gif: { ...SIZE, borderRadius: radius.field },
}));
