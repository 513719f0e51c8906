import { Platform } from 'react-native';

/** For a button that a finger has to hold: screen readers press it at once. */
export const holdKeys = (act: () => void) =>
  Platform.OS === 'ios'
    ? { onAccessibilityTap: act }
    : { accessibilityActions: [{ name: 'activate' }], onAccessibilityAction: act };
