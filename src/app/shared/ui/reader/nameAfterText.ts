import { Platform, type TextInputProps } from 'react-native';

/** Android reads the typed text in place of an input's name, but the placeholder and a hint after that. */
export const nameAfterText = ({ 'aria-label': name, placeholder }: TextInputProps): TextInputProps =>
  Platform.OS === 'android' && name !== placeholder ? { accessibilityHint: name } : {};
