import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';

import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { Button } from './Button';
import { Text } from './Text';

type Props = {
  text?: string;
  offlineText?: string;
  onRetry?: () => void;
  /** There is no such thing any more: another try can't help, and no other text is needed. */
  isGone?: boolean;
  /** The page has no other way back. */
  hasBack?: boolean;
};

/** Stands in for what could not be loaded: says so, and offers to try again or to go back. */
export function NotLoaded({
  text,
  offlineText = 'Unavailable while offline',
  onRetry,
  isGone = false,
  hasBack = isGone,
}: Props) {
  const styles = useStyles();
  const navigation = useNavigation();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const words = () => {
    if (isGone) return 'Content is no longer available';
    return offlineOrOfflineModeOn ? offlineText : text;
  };
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{words()}</Text>
      {isGone || offlineOrOfflineModeOn ? null : <Button label="Try Again" look="plain" onPress={onRetry} />}
      {hasBack && navigation.canGoBack() ? (
        <Button label="Go Back" look="plain" onPress={() => navigation.goBack()} />
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  // As wide as its page, even a centred one: otherwise phones make the buttons narrower than the text.
  box: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 32, paddingVertical: 48 },
  text: { color: colors.quiet, fontSize: textSize.large, textAlign: 'center' },
}));
