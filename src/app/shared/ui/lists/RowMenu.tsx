import type { SwipeAction } from './SwipeableItem';

/** A menu of a row's actions, for keyboards. On phones the row itself offers them. */
export const RowMenu = (_props: { actions: readonly SwipeAction[] }) => null;
