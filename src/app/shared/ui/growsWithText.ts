import type { TextInputProps } from 'react-native';

/** For an input of several lines whose return key sends: as high as its text. Phones do so by themselves. */
export const growsWithText: { props: TextInputProps; style: TextInputProps['style'] } = { props: {}, style: {} };
