import { View } from 'react-native';

import { textSize } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { Button } from './Button';
import { Text } from './Text';

/** In place of what could not be loaded: says so, and asks again. */
export function NotLoaded({ text, onRetry }: { text: string; onRetry: () => void }) {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return (
    <View style={styles.box}>
      <Text style={styles.text}>{offlineOrOfflineModeOn ? 'Unavailable while offline' : text}</Text>
      {offlineOrOfflineModeOn ? null : <Button label="Try Again" look="plain" onPress={onRetry} />}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { gap: 8, paddingHorizontal: 32, paddingVertical: 48 },
  text: { color: colors.quiet, fontSize: textSize.large, textAlign: 'center' },
}));
