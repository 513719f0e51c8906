import { type BottomSheetBackgroundProps, BottomSheetTextInput } from '@gorhom/bottom-sheet';
import type { ComponentProps } from 'react';
import { Platform, TextInput, View } from 'react-native';
import { configureReanimatedLogger } from 'react-native-reanimated';

import type { SheetInput } from './SheetInput';

// The sheet library changes animated values while it draws, and would be warned each time.
configureReanimatedLogger({ strict: false });

// Browsers make room for the keyboard themselves, and the library's input warns there.
export const RisingInput = (Platform.OS === 'web' ? TextInput : BottomSheetTextInput) as ComponentProps<
  typeof SheetInput
>['value'];

// The library makes every part of a sheet a slider for screen readers, which hides the content from them.
export const unnamed = {
  accessible: false,
  accessibilityHint: null,
  accessibilityLabel: null,
  accessibilityRole: null,
};

/**
 * The library's background takes no touches. On Android, those beside the content would press what lies behind the
 * sheet.
 */
export const SheetBackground = ({ style }: BottomSheetBackgroundProps) => <View style={style} />;
