import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

type Props = Pick<KeyboardAvoidingViewProps, 'style' | 'behavior' | 'keyboardVerticalOffset' | 'children'>;

/** Moves its content clear of the keyboard. Android too needs it: an app that draws to the edges is not resized. */
export const PLKeyboardAvoidingView = ({ behavior = 'padding', ...view }: Props) => (
  <KeyboardAvoidingView {...view} behavior={behavior} />
);
