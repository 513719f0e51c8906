/*
 * Lists the organisation's groups by id and name; `messaging` and `leaderboard` narrow the list by
 * merely being in the query, whatever their value.
 */
import type { AccountGroup } from '@/shared/types';

import { route } from '../router';

export const groups = [
  route('GET', '/accounts/:acc/groups', ({ data, organisation, query }): AccountGroup[] =>
    data.groups
      .filter(({ accountCode }) => accountCode === organisation.accountCode)
      .filter(({ hasMessaging }) => hasMessaging || !query.has('messaging'))
      .filter(({ hasLeaderboard }) => hasLeaderboard || !query.has('leaderboard'))
      .map(({ id, name }) => ({ id, name })),
  ),
];
