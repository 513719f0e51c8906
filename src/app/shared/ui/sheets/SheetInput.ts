import { type ComponentType, createContext } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** The text input to use. Sheets provide one that lifts them above the keyboard. */
export const SheetInput = createContext<ComponentType<TextInputProps & { ref?: React.Ref<TextInput> }>>(TextInput);
