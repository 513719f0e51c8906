import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';

/** The height of the phone's own bar at the foot of the screen. 0 while the keyboard covers it. */
export function useBottomInset() {
  const { bottom } = useSafeAreaInsets();
  return useIsKeyboardShown() ? 0 : bottom;
}
