import { useEffect } from 'react';

import { begunSetsOf, fetchItem, formIdAt, watchSavedSets, writeFormCache } from '@/modules/workouts';
import { useWhenShown } from '@/shared/loading/useWhenShown';
import { useAppDispatch } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { entryAt, openEntry, savePending, yieldToSaved } from './entry';

/** Sends the full sets in whose fields the app has ended. */
export const sendLeftSets = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  for (const address of begunSetsOf(getState()).flatMap((sets) => sets.address ?? [])) {
    const outcome = await dispatch(fetchItem(address));
    const id = formIdAt(address);
    // An open item saves its own.
    if (outcome.status !== 'done' || openEntry(getState())?.id === id) continue;
    if (outcome.result) {
      const entry = entryAt(address, outcome.result);
      dispatch(yieldToSaved(entry));
      dispatch(savePending(entry));
    } else dispatch(writeFormCache({ id, writer: address.currentUser, value: [] }));
  }
};

export function useLeftSets() {
  const dispatch = useAppDispatch();
  useEffect(() => dispatch(watchSavedSets()), [dispatch]);
  useWhenShown(() => void dispatch(sendLeftSets()));
}
