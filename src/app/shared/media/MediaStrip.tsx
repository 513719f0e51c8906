import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import { setDisplayedMedia } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { Carousel } from '@/shared/ui/Carousel';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

type Props = {
  media: MediaItem[];
  tileWidth: number;
  tileHeight?: number;
  /** Under each picture. */
  captionOf?: (medium: MediaItem) => string;
  /** Without it, a press shows the medium over the whole screen. */
  onPress?: (medium: MediaItem) => void;
};

/** Photos and videos side by side. */
export function MediaStrip({ media, tileWidth, tileHeight = Math.round((tileWidth * 2) / 3), ...tile }: Props) {
  const { captionOf, onPress } = tile;
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const show = ({ type, mediaUrl }: MediaItem) => dispatch(setDisplayedMedia(type.toLowerCase(), mediaUrl));
  return (
    <Carousel
      data={media}
      gap={10}
      itemWidth={tileWidth}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => {
        const isMoving = item.type === 'VIDEO' || item.type === 'EMBED_LINK';
        return (
          <Pressable
            aria-label={captionOf?.(item) ?? (item.title || (isMoving ? 'Video' : 'Photo'))}
            onPress={() => (onPress ?? show)(item)}
            style={styles.tile}
          >
            <View style={[styles.frame, { height: tileHeight }]}>
              <Image contentFit="cover" source={item.thumbnailUrl || item.mediaUrl} style={StyleSheet.absoluteFill} />
              {isMoving ? <GlyphIcon color="white" name="play" size={30} style={styles.play} /> : null}
            </View>
            {captionOf ? (
              <Text size="caption" numberOfLines={2} textAlign="center">
                {captionOf(item)}
              </Text>
            ) : null}
          </Pressable>
        );
      }}
      snap
    />
  );
}

const useStyles = themed(({ colors }) => ({
  tile: { gap: 4 },
  frame: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.field,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  play: { textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 8 },
}));
