import { AccessibilityInfo, Platform } from 'react-native';

/** Says what comes or changes by itself, as iPhones have no live regions. Waits for what is being read. */
export function speak(text: string) {
  if (Platform.OS === 'ios') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
}
