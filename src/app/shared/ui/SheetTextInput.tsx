/*
 * Styles whichever input the `SheetInput` context supplies, so that one component serves sheets
 * and pages. The caller's props come after the default placeholder colour and the caller's `style`
 * comes last, so both can override what is set here.
 */
import { type Ref, use } from 'react';
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';

import { fontFace } from './fonts';
import { SheetInput } from './SheetInput';

/**
 * `customHeight` can't go below the style's `minHeight`: 30 still gives 40. Without it the height
 * is 'auto'.
 */
type Props = TextInputProps & { customHeight?: number; ref?: Ref<TextInput> };

/** The text input of sheets; it works on pages too. */
export function SheetTextInput({ customHeight, style, ...input }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const Input = use(SheetInput);
  return (
    <Input
      placeholderTextColor={colors.lightText[0]}
      {...input}
      style={StyleSheet.flatten([styles.input, { height: customHeight ?? 'auto' }, style])}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  input: {
    ...fontFace(),
    backgroundColor: colors.background[0],
    borderColor: colors.border,
    borderRadius: 10,
    borderWidth: 1,
    color: colors.text,
    fontSize: 18,
    minHeight: 40,
    outlineColor: colors.focus[0],
    padding: 15,
    width: '100%',
  },
}));
