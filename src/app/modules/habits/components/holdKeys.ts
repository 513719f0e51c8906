import { Platform } from 'react-native';

/** For what a finger holds: screen readers do it at once. */
export const holdKeys = (act: () => void) =>
  Platform.OS === 'ios'
    ? { onAccessibilityTap: act }
    : { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: act };
