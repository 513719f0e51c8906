import type { Operation } from '@/store/serverOperation';
import { foundGone } from '@/store/sharedActions';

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

/** Deletes things, which show that until they are gone: see `useProgress`. If it fails, an alert says why. */
export const deleting =
  (things: string | string[], operation: Operation): Operation =>
  async (dispatch) => {
    const gone = [things].flat();
    leaving.change((others) => [...others, ...gone]);
    const outcome = await dispatch(telling(operation));
    leaving.change((all) => all.filter((draftKey) => !gone.includes(draftKey)));
    // What is half written for them is of no use any more.
    if (outcome.status === 'done') for (const path of gone) dispatch(foundGone({ path, isChange: false }));
    return outcome;
  };
