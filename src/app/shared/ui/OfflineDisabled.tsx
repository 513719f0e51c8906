import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';

type Props = { style?: StyleProp<ViewStyle>; children?: ReactNode };

/** Its content takes no touches while the app is offline. */
export function OfflineDisabled({ style, children }: Props) {
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  return <View style={[style, { pointerEvents: offlineOrOfflineModeOn ? 'none' : 'auto' }]}>{children}</View>;
}
