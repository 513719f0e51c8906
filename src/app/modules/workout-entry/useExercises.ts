import { useLoaded } from '@/shared/loading/useLoaded';
import type { Exercise } from '@/shared/types';
import { useCurrentUser } from '@/store/hooks';
import type { Loaded } from '@/store/loaded';
import type { RootState } from '@/store/rootReducer';
import type { Operation } from '@/store/serverOperation';

/** The organisation's exercises that match a query. */
export function useExercises(
  select: (state: RootState) => Loaded<Exercise[]>,
  query: string | undefined,
  fetchExercises: (path: string) => Operation,
) {
  const { accountCode } = useCurrentUser();
  return useLoaded(select, query && `/accounts/${accountCode}/exercises?${query}`, fetchExercises);
}
