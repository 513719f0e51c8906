import { type ComponentType, createContext } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** The input that lifts the sheet it stands in above the keyboard; outside a sheet the platform's own. */
export const SheetInput = createContext<ComponentType<TextInputProps & { ref?: React.Ref<TextInput> }>>(TextInput);
