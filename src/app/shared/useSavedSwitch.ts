import { useRef, useState } from 'react';

import type { Outcome } from '@/store/serverOperation';

/**
 * A switch that answers at once, and shows what the service holds as soon as that is known. Of presses that follow one
 * another the last one is saved.
 */
export function useSavedSwitch(stored: boolean, save: (isOn: boolean) => Promise<Outcome<unknown>>) {
  const [shown, setShown] = useState<boolean>();
  const wanted = useRef<boolean>(undefined);
  const isSaving = useRef(false);
  const change = async (isOn: boolean) => {
    setShown(isOn);
    wanted.current = isOn;
    if (isSaving.current) return;
    isSaving.current = true;
    let held = stored;
    while (wanted.current !== undefined && wanted.current !== held) {
      const next: boolean = wanted.current;
      const { status } = await save(next);
      if (status === 'done') held = next;
      // A refusal is not tried again. A press that came meanwhile still counts.
      else if (wanted.current === next) wanted.current = undefined;
    }
    wanted.current = undefined;
    isSaving.current = false;
    setShown(undefined);
  };
  return { value: shown ?? stored, onValueChange: (isOn: boolean) => void change(isOn) };
}
