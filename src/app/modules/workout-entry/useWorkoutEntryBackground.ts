import { useEffect } from 'react';

import { enteredIdAt, enteredOf, fetchItem, setEntered, watchSavedSets } from '@/modules/workouts';
import { useWhenShown } from '@/shared/loading/useWhenShown';
import { useAppDispatch } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { asOpenItem, openItemOf, savePending, yieldToSaved } from './openItem';

/** Sends the full sets in whose fields the app has ended. */
export const sendEntered = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  for (const address of enteredOf(getState()).flatMap((one) => one.address ?? [])) {
    const outcome = await dispatch(fetchItem(address));
    const id = enteredIdAt(address);
    // An open item saves its own.
    if (outcome.status !== 'done' || openItemOf(getState())?.id === id) continue;
    if (outcome.result) {
      const left = asOpenItem(address, outcome.result);
      dispatch(yieldToSaved(left));
      dispatch(savePending(left));
    } else dispatch(setEntered({ id, writer: address.currentUser, unsent: [] }));
  }
};

export function useWorkoutEntryBackground() {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(watchSavedSets()), [dispatch]);
  useWhenShown(() => void dispatch(sendEntered()));
}
