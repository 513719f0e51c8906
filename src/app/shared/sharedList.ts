import { useSyncExternalStore } from 'react';

/** A list that code anywhere changes and one host on the screen draws. */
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
