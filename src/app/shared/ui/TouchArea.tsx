/** A phone widens what can be touched by `hitSlop`. */
export const TouchArea = (_: { slop: number }) => null;
