import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

/** Why there is nothing to see, and how to ask again. */
export function NoImportedData({ onRetry }: { onRetry: () => void }) {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return (
    <View style={styles.box}>
      <Text style={styles.text}>
        {offlineOrOfflineModeOn ? 'Unavailable while offline' : 'The imported data could not be loaded.'}
      </Text>
      {offlineOrOfflineModeOn ? null : <Button label="Try Again" look="plain" onPress={onRetry} />}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  box: { gap: 8, paddingHorizontal: 32, paddingVertical: 48 },
  text: { color: colors.lightText[1], fontSize: 18, textAlign: 'center' },
}));
