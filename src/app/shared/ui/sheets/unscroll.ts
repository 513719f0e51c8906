import type { View } from 'react-native';

/** Phones don't scroll what hides its overflow. */
export const unscroll = (_view: View | null) => {};
