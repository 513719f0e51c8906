import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

type Props = Pick<KeyboardAvoidingViewProps, 'style' | 'children'>;

/**
 * Moves its content clear of the keyboard. Android too needs it: an app that draws to the edges is not resized. It is
 * the outermost view of its page: its place there tells it where the screen ends.
 */
export const PLKeyboardAvoidingView = (view: Props) => <KeyboardAvoidingView {...view} behavior="padding" />;
