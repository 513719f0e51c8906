import { BackHandler } from 'react-native';

/** Handles Android's back button. Returns what ends that. */
export function onBackPress(handler: () => void) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    handler();
    return true;
  });
  return () => subscription.remove();
}
