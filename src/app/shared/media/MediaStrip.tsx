import { Image } from 'expo-image';
import { Pressable, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import type { MediaItem } from '@/shared/types';
import { Carousel } from '@/shared/ui/Carousel';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

type Props = {
  media: MediaItem[];
  tileWidth: number;
  /** Under each picture. */
  captionOf: (medium: MediaItem) => string;
  onPress: (medium: MediaItem) => void;
};

/** Photos and videos side by side. */
export function MediaStrip({ media, tileWidth, captionOf, onPress }: Props) {
  const styles = useStyles();
  return (
    <Carousel
      data={media}
      gap={10}
      itemWidth={tileWidth}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <Pressable
          aria-label={captionOf(item)}
          onPress={() => onPress(item)}
          role="button"
          style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
        >
          <View style={[styles.frame, { height: Math.round((tileWidth * 2) / 3) }]}>
            <Image contentFit="cover" source={item.thumbnailUrl || item.mediaUrl} style={styles.picture} />
            {item.type === 'VIDEO' || item.type === 'EMBED_LINK' ? (
              <GlyphIcon color="white" name="play" size={30} style={styles.play} />
            ) : null}
          </View>
          <Text fontSize={12} numberOfLines={2} textAlign="center">
            {captionOf(item)}
          </Text>
        </Pressable>
      )}
      snap
    />
  );
}

const useStyles = themed(({ colors, isDarkMode }) => ({
  tile: { gap: 4, outlineColor: colors.focus[0] },
  pressed: { opacity: 0.6 },
  frame: {
    alignItems: 'center',
    backgroundColor: isDarkMode ? colors.background[6] : colors.background[5],
    borderRadius: 10,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  picture: { bottom: 0, left: 0, position: 'absolute', right: 0, top: 0 },
  play: { textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowRadius: 8 },
}));
