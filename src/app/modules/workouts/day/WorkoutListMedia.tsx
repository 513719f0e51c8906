import { type GestureResponderEvent, View, type ViewStyle } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { MediaStrip } from '@/shared/media/MediaStrip';
import type { MediaItem } from '@/shared/types';

/** The photos and videos of an item's journal entries. */
export function WorkoutListMedia({ media, style }: { media: MediaItem[]; style?: ViewStyle }) {
  const { width } = useFrameSize();
  return (
    <View onTouchEnd={keepTouch} onTouchStart={keepTouch} style={style}>
      <MediaStrip media={media} tileHeight={65} tileWidth={width * 0.27} />
    </View>
  );
}

/** Moving the pictures doesn't turn to another day. */
const keepTouch = (event: GestureResponderEvent) => event.stopPropagation();
