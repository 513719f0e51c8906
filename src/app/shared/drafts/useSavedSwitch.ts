import { useAppDispatch } from '@/store/hooks';
import { isRefused } from '@/store/serverFailure';
import type { Outcome } from '@/store/serverOperation';

import { sharedList } from '../sharedList';

/** How the switches that are being saved were last pressed. */
const pressed = sharedList<{ key: string; isOn: boolean }>();

/**
 * A switch that answers at once, and shows what the service holds as soon as that is known. Of presses that follow one
 * another the last one is saved, also when its page has closed and opened meanwhile: it is known by its name.
 */
export function useSavedSwitch(name: string, stored: boolean, save: (isOn: boolean) => Promise<Outcome<unknown>>) {
  const dispatch = useAppDispatch();
  const currentSession = () => dispatch((_, __, { operations }) => operations.session());
  // After a sign-out a press is a new one, though an old one may still be on its way.
  const session = currentSession();
  const key = `${session} ${name}`;
  const isThis = (one: { key: string }) => one.key === key;
  const shown = pressed.useItems().find(isThis)?.isOn;

  const change = async (isOn: boolean) => {
    const wanted = () => pressed.items().find(isThis)?.isOn;
    const isSaving = wanted() !== undefined;
    pressed.change((all) => [...all.filter((one) => !isThis(one)), { key, isOn }]);
    if (isSaving) return;
    let held: boolean | undefined = stored;
    for (let next = isOn; next !== held && session === currentSession(); next = wanted() ?? next) {
      const outcome = await save(next);
      if (outcome.status === 'done') held = next;
      // What has failed is not tried again. A press that came meanwhile still counts.
      else if (wanted() === next) break;
      // It may have arrived all the same.
      else if (outcome.status !== 'failed' || !isRefused(outcome.failure)) held = undefined;
    }
    pressed.change((all) => all.filter((one) => !isThis(one)));
  };
  return { value: shown ?? stored, onValueChange: (isOn: boolean) => void change(isOn) };
}
