const listeners = new Set<() => void>();

/** Calls `save` right before the app itself ends the session or turns to another organisation. Returns how to stop that. */
export function onSessionEnd(save: () => void) {
  listeners.add(save);
  return () => void listeners.delete(save);
}

export function saveBeforeSessionEnds() {
  for (const save of listeners) save();
}
