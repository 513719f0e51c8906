import { AccessibilityInfo, Platform } from 'react-native';

/** For what comes or changes by itself: an iPhone has no live regions. After what is being read already. */
export function speak(text: string) {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
