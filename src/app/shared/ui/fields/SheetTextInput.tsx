import { type Ref, use } from 'react';
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native';

import { textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';

import { fontFace } from '../fonts';
import { nameAfterText } from '../reader/nameAfterText';
import { SheetInput } from '../sheets/SheetInput';
import { fieldLook } from './fieldLook';

type Props = TextInputProps & { customHeight?: number; ref?: Ref<TextInput> };

/** The app's text input, for sheets and pages. */
export function SheetTextInput({ customHeight, style, ...input }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const Input = use(SheetInput);
  return (
    <Input
      // Like all text beside it.
      allowFontScaling={false}
      placeholderTextColor={colors.hint}
      {...nameAfterText(input)}
      {...input}
      style={StyleSheet.flatten([
        styles.input,
        // Otherwise Android begins in the middle of several lines.
        input.multiline && { textAlignVertical: 'top' },
        { height: customHeight ?? 'auto' },
        style,
      ])}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  input: {
    ...fontFace(),
    ...fieldLook(colors),
    color: colors.text,
    fontSize: textSize.large,
    minHeight: 40,
    outlineColor: colors.chosen,
    padding: 15,
    // As phones have it. In a browser it would lie below a `Backdrop` that is drawn before it.
    position: 'relative',
    width: '100%',
  },
}));
