import { Linking } from 'react-native';

type Listener = (url: string, accountCode?: number) => void;
const listeners = new Set<Listener>();

/** Follows a link of the app itself, as if it came from outside. `accountCode`: the organisation to which it leads. */
export function openAppLink(url: string, accountCode?: number) {
  for (const listen of listeners) listen(url, accountCode);
}

/** Calls for links that come while the app runs. Returns what ends that. */
export function onAppLink(listener: Listener) {
  listeners.add(listener);
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => {
    listeners.delete(listener);
    subscription.remove();
  };
}
