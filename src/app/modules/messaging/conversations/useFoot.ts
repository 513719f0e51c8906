import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Within this distance (in points) of the end, the reader is kept there. */
const NEAR = 100;
/** How long (ms) growth is ignored after a scroll upwards: the list measures rows as they come into view. */
const STILL_SCROLLING = 200;

/**
 * Keeps the end of a list in view while the list grows or gets less room: by a message, a picture that has loaded, a
 * keyboard, somebody who types. Whoever reads further up keeps his place.
 */
export function useFoot<Row>(list: RefObject<FlashListRef<Row> | null>) {
  const isAtFoot = useRef(true);
  const known = useRef({ content: 0, frame: 0, top: 0, movedUpAt: 0 });
  const follow = (change: Partial<typeof known.current>) => {
    Object.assign(known.current, change);
    if (!isAtFoot.current || Date.now() - known.current.movedUpAt < STILL_SCROLLING) return;
    list.current?.getNativeScrollRef()?.scrollToEnd({ animated: false });
  };
  return {
    /** Starts or stops following the end. */
    setAtFoot: (isAt: boolean) => {
      isAtFoot.current = isAt;
    },
    handlers: {
      onContentSizeChange: (_width: number, content: number) => follow({ content }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => follow({ frame: nativeEvent.layout.height }),
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
        const { content, frame, top } = known.current;
        known.current.top = contentOffset.y;
        // The size has changed, and not the reader's place.
        if (Math.abs(contentSize.height - content) > 1 || Math.abs(layoutMeasurement.height - frame) > 1) return;
        const below = content - frame - contentOffset.y;
        isAtFoot.current = below < NEAR;
        if (contentOffset.y < top && below > 1) known.current.movedUpAt = Date.now();
      },
    },
  };
}
