import { useSyncExternalStore } from 'react';

/** State outside the store that any code may change: alerts, uploads, pressed switches. */
export function sharedList<T>() {
  let items: readonly T[] = [];
  const listeners = new Set<() => void>();
  const subscribe = (listener: () => void) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  };
  return {
    change(changed: (items: readonly T[]) => readonly T[]) {
      items = changed(items);
      for (const listener of listeners) listener();
    },
    items: () => items,
    useItems: () => useSyncExternalStore(subscribe, () => items),
  };
}
