import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context';

import { phone } from '@/platform/phone';
import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';

/** Whether the page covers the tab bar. */
export const coversTabs = (page?: string) => page === 'WorkoutEntry' || page === 'WorkoutHistory';

/** 0 while an Android keyboard needs the room. */
export function useTabBarHeight(): number {
  const { bottom } = useSafeAreaInsets();
  const isKeyboardShown = useIsKeyboardShown();
  if (phone === 'android' && isKeyboardShown) return 0;
  return bottom > 0 ? Math.max(100, 66 + bottom) : 90;
}

/**
 * Ends its page above the tab bar. Each page leaves that room itself: if the stack did, hiding the bar would resize all its
 * pages just as one begins to move.
 */
export function AboveTabs({ children }: { children: ReactNode }) {
  const insets = useSafeAreaInsets();
  return (
    <SafeAreaInsetsContext value={{ ...insets, bottom: 0 }}>
      <View style={{ flex: 1, paddingBottom: useTabBarHeight() }}>{children}</View>
    </SafeAreaInsetsContext>
  );
}
