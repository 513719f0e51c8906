import type { FlashListRef } from '@shopify/flash-list';
import { type RefObject, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Whoever reads so near the end follows it. */
const NEAR = 100;

/**
 * Keeps the end of a list in view while the list grows or gets less room: by a message, a picture that has loaded, a
 * keyboard, somebody who types. Whoever reads further up keeps his place.
 */
export function useFoot<Row>(list: RefObject<FlashListRef<Row> | null>) {
  const isAtFoot = useRef(true);
  const heights = useRef({ content: 0, frame: 0 });
  const follow = (change: Partial<typeof heights.current>) => {
    Object.assign(heights.current, change);
    if (isAtFoot.current) list.current?.getNativeScrollRef()?.scrollToEnd({ animated: false });
  };
  return {
    /** From now on, or no longer. */
    setAtFoot: (isAt: boolean) => {
      isAtFoot.current = isAt;
    },
    handlers: {
      onContentSizeChange: (_width: number, content: number) => follow({ content }),
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => follow({ frame: nativeEvent.layout.height }),
      onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
        const { content, frame } = heights.current;
        // Moved by its new size, and not by the reader.
        if (Math.abs(contentSize.height - content) > 1 || Math.abs(layoutMeasurement.height - frame) > 1) return;
        isAtFoot.current = content - frame - contentOffset.y < NEAR;
      },
    },
  };
}
