import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones read the rows of a list by their place on the screen. */
export const useReadingOrder = (_row: RefObject<View | null>, _index: number) => {};
