import { useFlashListContext } from '@shopify/flash-list';
import type { RefObject } from 'react';
import { View, type ViewProps } from 'react-native';

import { useReadingOrder } from '../reader/useReadingOrder';

type Props = Omit<ViewProps, 'ref'> & { index: number; ref: RefObject<View | null> };

/**
 * For FlashList's `CellRendererComponent`. A row may report its size after it has left the list, for which FlashList
 * would throw "index out of bounds".
 */
export function ListCell({ index, onLayout, ...row }: Props) {
  const list = useFlashListContext();
  useReadingOrder(row.ref, index);
  return <View {...row} onLayout={(event) => list?.getRef()?.getLayout(index) && onLayout?.(event)} />;
}
