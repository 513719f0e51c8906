import { useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { feedActions } from './actions';

const useAccountPath = (path: string) => {
  const { accountCode } = useCurrentUser();
  return accountCode ? `/accounts/${accountCode}/${path}` : undefined;
};

/** The groups to which one can write posts and messages. */
export function useFeedGroups() {
  const path = useAccountPath('groups?messaging=1');
  return useLoaded(({ feed }) => feed.data.groups, path, feedActions.fetchGroups);
}

/** The people whom one can mention and write to. */
export function useFeedUsers() {
  const path = useAccountPath('users?groupFilter=messaging');
  return useLoaded(({ feed }) => feed.data.feedUsers, path, feedActions.fetchFeedUsers);
}
