import { type BottomSheetBackgroundProps, BottomSheetTextInput } from '@gorhom/bottom-sheet';
import type { ComponentProps } from 'react';
import { Platform, TextInput, View } from 'react-native';
import { configureReanimatedLogger } from 'react-native-reanimated';

import type { SheetInput } from './SheetInput';

// The kit changes values of its animations while it draws a sheet, and would be warned each time.
configureReanimatedLogger({ strict: false });

// A browser makes room for its keyboard itself, and the kit's input warns there.
export const RisingInput = (Platform.OS === 'web' ? TextInput : BottomSheetTextInput) as ComponentProps<
  typeof SheetInput
>['value'];

// For screen readers the kit makes a slider of every part of a sheet, which puts the content out of their reach.
export const unnamed = {
  accessible: false,
  accessibilityHint: null,
  accessibilityLabel: null,
  accessibilityRole: null,
};

/** The kit's own takes no touches. On Android those beside what stands in the sheet would press what lies behind it. */
export const SheetBackground = ({ style }: BottomSheetBackgroundProps) => <View style={style} />;
