import { useLoaded } from '@/shared/loading/useLoaded';
import { useCurrentUser } from '@/store/hooks';

import { feedActions } from './actions';

const useAccountPath = (path: string) => {
  const { accountCode } = useCurrentUser();
  return accountCode ? `/accounts/${accountCode}/${path}` : undefined;
};

/** The groups that can be written to, in posts and messages. */
export function useFeedGroups() {
  const path = useAccountPath('groups?messaging=1');
  return useLoaded(({ feed }) => feed.data.groups, path, feedActions.fetchGroups);
}

/** The people that can be mentioned, and written to. */
export function useFeedUsers() {
  const path = useAccountPath('users?groupFilter=messaging');
  return useLoaded(({ feed }) => feed.data.feedUsers, path, feedActions.fetchFeedUsers);
}
