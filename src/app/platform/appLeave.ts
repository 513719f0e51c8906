import { AppState } from 'react-native';

/** Tells at once when the app goes out of sight: it may not come back. */
export function onAppLeave(listener: () => void): () => void {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') listener();
  });
  return () => subscription.remove();
}
