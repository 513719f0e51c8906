import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

import { Untouched } from './Pressable';

type Props = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Its children take no touches while the app is offline. */
export function OfflineDisabled({ style, children }: Props) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return (
    // Not collapsable: otherwise phones move its content into another view as the network comes and goes.
    <View collapsable={false} style={[style, { pointerEvents: offlineOrOfflineModeOn ? 'none' : 'auto' }]}>
      <Untouched value={offlineOrOfflineModeOn}>{children}</Untouched>
    </View>
  );
}
