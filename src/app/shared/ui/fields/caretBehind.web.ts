import type { TextInputProps } from 'react-native';

export const caretBehind = ({ length }: string): TextInputProps => ({ selection: { start: length, end: length } });
