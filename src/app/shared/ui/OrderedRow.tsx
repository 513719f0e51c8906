import type { FlashListProps } from '@shopify/flash-list';

/** FlashList's `CellRendererComponent`. Phones read the rows of a list by their place on the screen. */
export const OrderedRow: FlashListProps<unknown>['CellRendererComponent'] = undefined;
