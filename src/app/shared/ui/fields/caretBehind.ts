import type { TextInputProps } from 'react-native';

/** Puts the caret behind the text with which an input opens. Phones do so by themselves. */
export const caretBehind = (_text: string): TextInputProps => ({});
