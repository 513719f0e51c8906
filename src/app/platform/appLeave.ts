import { AppState } from 'react-native';

/** Calls as soon as the app is out of sight: it may not come back. */
export function onAppLeave(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') listener();
  });
  return () => subscription.remove();
}
