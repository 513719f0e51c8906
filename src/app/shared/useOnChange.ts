import { useEffect, useEffectEvent, useRef } from 'react';

/** Reacts to a value that has changed, and not to the one that it finds. */
export function useOnChange<Value>(value: Value, react: (value: Value, before: Value) => void) {
  const last = useRef(value);
  const handleChange = useEffectEvent(react);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (before !== value) handleChange(value, before);
  }, [value]);
}
