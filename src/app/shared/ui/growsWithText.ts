import type { TextInputProps } from 'react-native';

/** For an input of several lines: as high as its text. Phones do so by themselves. */
export const growsWithText: { props: TextInputProps; style: TextInputProps['style'] } = { props: {}, style: {} };
