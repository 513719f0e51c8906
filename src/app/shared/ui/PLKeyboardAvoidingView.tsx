import { KeyboardAvoidingView, type KeyboardAvoidingViewProps } from 'react-native';

import { phone } from '@/platform/phone';

type Props = Pick<KeyboardAvoidingViewProps, 'style' | 'behavior' | 'keyboardVerticalOffset' | 'children'>;

/** Moves its content clear of the keyboard on iOS; Android resizes the window itself. */
export function PLKeyboardAvoidingView({ behavior = 'padding', ...view }: Props) {
  return <KeyboardAvoidingView {...view} behavior={phone === 'ios' ? behavior : undefined} />;
}
