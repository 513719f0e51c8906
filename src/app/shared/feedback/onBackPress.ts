import { BackHandler } from 'react-native';

/** Takes Android's back button until the answer is called. */
export function onBackPress(handler: () => void) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    handler();
    return true;
  });
  return () => subscription.remove();
}
