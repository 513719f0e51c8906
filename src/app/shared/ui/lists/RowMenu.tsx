import type { SwipeAction } from './SwipeableItem';

/** What can be done with a row, for a browser's keys. On phones the row itself offers it. */
export const RowMenu = (_props: { actions: readonly SwipeAction[] }) => null;
