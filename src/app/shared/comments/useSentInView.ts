import type { FlashListRef } from '@shopify/flash-list';
import { useRef } from 'react';

import { useOnChange } from '@/shared/useOnChange';

/** For a list of comments, the newest first: one that has just been sent comes into view, before the others. */
export function useSentInView<Comment>(sent: readonly unknown[], comments: readonly Comment[]) {
  const list = useRef<FlashListRef<Comment>>(null);
  useOnChange(sent.length, (now, before) => {
    if (now < before) return;
    if (comments.length) void list.current?.scrollToIndex({ animated: true, index: 0, viewPosition: 0.5 });
    else list.current?.scrollToEnd({ animated: true });
  });
  return list;
}
