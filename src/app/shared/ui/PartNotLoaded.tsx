import { type StyleProp, View, type ViewStyle } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { Pressable } from './Pressable';
import { Text } from './Text';

type Props = { text: string; onRetry: () => unknown; style?: StyleProp<ViewStyle> };

/**
 * One line for a part of a page that could not be loaded. Without a network there is none: the page says so, or nothing is
 * missing that was there before.
 */
export function PartNotLoaded({ text, onRetry, style }: Props) {
  const styles = useStyles();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  if (offlineOrOfflineModeOn) return null;
  return (
    <View style={[styles.line, style]}>
      <Text size="small" style={styles.text}>
        {text}
      </Text>
      <Pressable onPress={() => void onRetry()} style={styles.again}>
        <Text fontWeight="700">Try Again</Text>
      </Pressable>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  line: {
    alignItems: 'center',
    alignSelf: 'stretch',
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 4,
  },
  text: { color: colors.quiet, flex: 1 },
  again: { justifyContent: 'center', minHeight: 48 },
}));
