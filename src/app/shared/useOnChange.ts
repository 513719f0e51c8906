import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls `react` when the value changes, but not for the first value. */
export function useOnChange<Value>(value: Value, react: (value: Value, before: Value) => void) {
  const last = useRef(value);
  const handleChange = useEffectEvent(react);
  useEffect(() => {
    const before = last.current;
    last.current = value;
    if (before !== value) handleChange(value, before);
  }, [value]);
}
