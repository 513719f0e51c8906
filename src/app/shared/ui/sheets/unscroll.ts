import type { View } from 'react-native';

/** Phones don't scroll a view that hides its overflow. */
export const unscroll = (_view: View | null) => {};
