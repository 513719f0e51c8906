import type { TextInputProps } from 'react-native';

/** By default a browser starts with two lines, and Enter adds one. */
export const growsWithText = {
  props: { blurOnSubmit: true, rows: 1 },
  style: { fieldSizing: 'content' } as TextInputProps['style'],
};
