import { isGif } from '@/shared/media/isGif';
import { mediumName } from '@/shared/media/mediumName';
import { pictureOf } from '@/shared/media/pictureOf';
import { VideoTile } from '@/shared/media/VideoTile';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { Picture } from '@/shared/ui/Picture';

const SIZE = 200;

/** The one photo, GIF or video of a comment. */
export function CommentMedium({ medium }: { medium: MediaItem | null | undefined }) {
  const styles = useStyles();
  if (medium?.type === 'VIDEO') return <VideoTile height={SIZE} video={medium} width={SIZE} />;
  const source = medium && pictureOf(medium);
  if (!source || medium.type === 'EMBED_LINK') return null;
  return isGif(medium) ? (
    <Picture alt={mediumName(medium)} contentFit="contain" source={source} style={styles.gif} />
  ) : (
    <Picture alt={mediumName(medium)} contentFit="cover" source={source} style={styles.photo} />
  );
}

const useStyles = themed(({ colors }) => ({
  gif: { borderRadius: radius.badge, height: SIZE, width: SIZE },
  photo: { backgroundColor: colors.control, borderRadius: radius.field, height: SIZE, width: SIZE },
}));
