import type { TextInputProps } from 'react-native';

/** For an input that opens with a text: where it goes on. Phones put the caret there by themselves. */
export const caretBehind = (_text: string): TextInputProps => ({});
