import { useState } from 'react';
import type { Exercise } from '@/shared/types';
import { useWhenOnline } from '@/shared/useWhenOnline';

import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk, Outcome } from '@/store/serverOperation';

/** A list that the store holds, once it has come for this form: what was there before is that of another item. */
export function useExercises(
  held: (state: RootState) => Exercise[] | null,
  fetchExercises: () => AppThunk<Promise<Outcome<Exercise[]>>> | undefined,
) {
  const dispatch = useAppDispatch();
  const exercises = useAppSelector(held);
  const [end, setEnd] = useState<Outcome<unknown>['status']>();
  const load = async () => {
    const operation = fetchExercises();
    setEnd(undefined);
    setEnd(operation ? (await dispatch(operation)).status : 'failed');
  };
  useWhenOnline(() => {
    if (end !== 'done') void load();
  });
  return { exercises: end && (end === 'done' && exercises ? exercises : NONE), load };
}

const NONE: Exercise[] = [];
