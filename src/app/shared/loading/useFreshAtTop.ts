import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

import { useIsAppInFront } from '@/platform/useIsAppInFront';

import { useIsInFront } from '../navigation/useIsInFront';
import { useCustomNetworkStatus } from '../useCustomNetworkStatus';
import { useOnChange } from '../useOnChange';

/**
 * For a list in pages: loads it anew when the app or the network comes back, unless its reader is further down and
 * would lose his place. Returns the list's `onScroll`. Without `reload` there is nothing to refresh yet.
 */
export function useFreshAtTop(reload: (() => unknown) | undefined) {
  const isAtTop = useRef(true);
  const isInFront = useIsInFront();
  const isAppInFront = useIsAppInFront();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  useOnChange(isAppInFront && !offlineOrOfflineModeOn, (isBack) => {
    if (isBack && isInFront && isAtTop.current) void reload?.();
  });
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    isAtTop.current = nativeEvent.contentOffset.y <= 10;
  };
}
