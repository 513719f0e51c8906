import { Image } from 'expo-image';
import {
  type GestureResponderEvent,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { setDisplayedMedia } from '@/shared/state/actions';
import type { MediaItem } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { useAppDispatch } from '@/store/hooks';

const GAP = 10;

/** The photos and videos of an item's journal entries. */
export function WorkoutListMedia({ media, style }: { media: MediaItem[]; style?: StyleProp<ViewStyle> }) {
  const width = useFrameSize().width * 0.27;
  return (
    <View onTouchEnd={keepTouch} onTouchStart={keepTouch}>
      <ScrollView
        contentContainerStyle={[styles.row, style]}
        decelerationRate="fast"
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={width + GAP}
      >
        {media.map((item) => (
          <Thumbnail item={item} key={item.id} width={width} />
        ))}
      </ScrollView>
    </View>
  );
}

/** A finger that moves the pictures doesn't turn to another day. */
const keepTouch = (event: GestureResponderEvent) => event.stopPropagation();

function Thumbnail({ item, width }: { item: MediaItem; width: number }) {
  const dispatch = useAppDispatch();
  const { type, mediaUrl, thumbnailKey, thumbnailUrl, title } = item;
  const isMoving = type === 'VIDEO' || type === 'EMBED_LINK';
  return (
    <Pressable
      aria-label={title || (isMoving ? 'Video' : 'Photo')}
      onPress={() => dispatch(setDisplayedMedia(type.toLowerCase(), mediaUrl))}
      role="button"
      style={({ pressed }) => [styles.thumbnail, { width }, pressed && styles.pressed]}
    >
      <Image
        source={thumbnailKey || thumbnailUrl ? thumbnailUrl : mediaUrl}
        style={StyleSheet.absoluteFill}
        transition={150}
      />
      {isMoving ? (
        <View style={styles.play}>
          <GlyphIcon color="white" name="play" size={30} />
        </View>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { gap: GAP },
  thumbnail: { backgroundColor: 'rgba(128, 128, 128, 0.25)', borderRadius: 10, height: 65, overflow: 'hidden' },
  pressed: { opacity: 0.7 },
  play: { alignItems: 'center', backgroundColor: 'rgba(0, 0, 0, 0.25)', flex: 1, justifyContent: 'center' },
});
