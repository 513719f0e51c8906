import { Platform, type TextInputProps } from 'react-native';

/** Android reads what was typed in place of an input's name. Its placeholder and a hint it says after that. */
export const nameAfterText = ({ 'aria-label': name, placeholder }: TextInputProps): TextInputProps =>
  Platform.OS === 'android' && name !== placeholder ? { accessibilityHint: name } : {};
