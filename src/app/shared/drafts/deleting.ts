import type { Operation } from '@/store/serverOperation';

import { telling } from '../feedback/telling';
import { sharedList } from '../sharedList';
import { useSent } from './useDraft';

const leaving = sharedList<string>();

/** In words, what is being sent about a thing that shows. While it `isLeaving`, it can't be deleted a second time. */
export function useProgress(draftKey: string) {
  const isLeaving = leaving.useItems().includes(draftKey);
  const isChanging = useSent(draftKey).length > 0;
  return { isLeaving, underWay: isLeaving ? 'Deleting…' : isChanging ? 'Sending…' : undefined };
}

/** Runs a `deletion` of things, which show that until they are gone: see `useProgress`. If it fails, an alert says why. */
export const deleting =
  (things: string | string[], operation: Operation): Operation =>
  async (dispatch) => {
    const draftKeys = [things].flat();
    leaving.change((others) => [...others, ...draftKeys]);
    const outcome = await dispatch(telling(operation));
    leaving.change((all) => all.filter((one) => !draftKeys.includes(one)));
    return outcome;
  };
