import { useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { fetchAthletes } from './actions';

/** The organisation's athletes, for a coach. */
export function useAthletes() {
  const { accountCode } = useCurrentUser();
  return useLoaded(
    ({ shared }) => shared.data.athletes,
    accountCode === undefined ? undefined : `/accounts/${accountCode}/users?userType=0`,
    fetchAthletes,
  );
}
