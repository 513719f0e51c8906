const listeners = new Set<() => void>();

/** Tells who has something to save that the session ends at once, and not by the user's will. */
export function onSessionEnd(save: () => void) {
  listeners.add(save);
  return () => void listeners.delete(save);
}

export function saveBeforeSessionEnds() {
  for (const save of listeners) save();
}
