import type { AccountGroup } from '@/shared/types';

import { type Service, startService } from '.';
import { askAs } from './askAs';

let service: Service;
let ann: Awaited<ReturnType<typeof askAs>>;
beforeEach(async () => {
  jest.useRealTimers();
  service = await startService();
  ann = await askAs(service, 'ann.lee');
});
afterEach(() => service.close());

test('groups are those of the organisation that messages, or leaderboards, are for', async () => {
  const groups = async (path: string) => (await ann<AccountGroup[]>('GET', path)).body.map(({ name }) => name).join();
  expect(await groups('accounts/500/groups?messaging=1')).toBe('Sprint,Throws,Rehab');
  expect(await groups('accounts/500/groups?leaderboard=1')).toBe('Sprint,Throws');
  expect(await groups('accounts/700/groups?messaging=1')).toBe('');
});
