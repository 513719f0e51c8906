import type { TextInputProps } from 'react-native';

/**
 * For an input of several lines whose return key sends: it is as high as its text. Phones do that by themselves. An
 * iPhone scrolls the page clear of the keyboard only if the input itself doesn't scroll.
 */
export const growsWithText: { props: TextInputProps; style: TextInputProps['style'] } = {
  props: { scrollEnabled: false },
  style: {},
};
