import {
  AppleAuthenticationButton,
  AppleAuthenticationButtonStyle,
  AppleAuthenticationButtonType,
} from 'expo-apple-authentication';

type Props = { type: 'SIGN_IN' | 'SIGN_UP'; isOnDark?: boolean; onPress: () => void };

/** Apple's own button, for iOS. */
export const AppleSignInButton = ({ type, isOnDark = false, onPress }: Props) => (
  <AppleAuthenticationButton
    buttonStyle={AppleAuthenticationButtonStyle[isOnDark ? 'WHITE' : 'BLACK']}
    buttonType={AppleAuthenticationButtonType[type]}
    cornerRadius={12}
    onPress={onPress}
    style={{ height: 45, width: '100%' }}
  />
);
