import type { TextInputProps } from 'react-native';

/** A browser gives it two lines, and Enter another one, unless it is told. */
export const growsWithText = {
  props: { blurOnSubmit: true, rows: 1 },
  style: { fieldSizing: 'content' } as TextInputProps['style'],
};
