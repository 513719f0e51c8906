import type { TextInputProps } from 'react-native';

/** By default browsers start with two lines, and Enter adds one. */
export const growsWithText = {
  props: { blurOnSubmit: true, rows: 1 },
  style: { fieldSizing: 'content' } as TextInputProps['style'],
};
