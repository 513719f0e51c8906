import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
} from 'expo-apple-authentication';

type Props = { type: 'SIGN_IN' | 'SIGN_UP'; onPress: () => void };

/** Apple's own button, for iOS. */
export const AppleSignInButton = ({ type, onPress }: Props) => (
  <AppleAuthenticationButton
    buttonStyle={AppleAuthenticationButtonStyle.BLACK}
    buttonType={AppleAuthenticationButtonType[type]}
    cornerRadius={12}
    onPress={onPress}
    style={{ height: 45, width: '100%' }}
  />
);
