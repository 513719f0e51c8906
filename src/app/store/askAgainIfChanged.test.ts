import { JournalEntryRecord } from '@/modules/journal';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';

import { startApp, until } from '../../../tests/unit/app';
import { askAgainIfChanged } from './askAgainIfChanged';

test('an answer that set out before a change was answered is asked for again, but not for ever', async () => {
  const { service } = await startApp('ann.lee@example.test');
  const loads = () => service.requests().filter(({ method }) => method === 'GET').length;
  const load = (meanwhile: () => Promise<unknown>) => {
    service.clearRequests();
    const path = '/me/accounts/500/journals/entries?page=1';
    return askAgainIfChanged(path, async () => {
      const answer = await authedClient.get(path);
      await meanwhile();
      return readAnswer(list(JournalEntryRecord), answer)[0]?.title;
    });
  };
  const write = (title: string) => authedClient.post('/me/accounts/500/journals/entries', { title });

  const titles = ['Meanwhile'];
  const shown = load(async () => titles.length && write(titles.pop() as string));
  expect(await until(shown)).toBe('Meanwhile');
  expect(loads()).toBe(2);
  await load(() => authedClient.post('/accounts/500/feed/posts', { postText: 'Of something else' }));
  expect(loads()).toBe(1);
  await load(() => write('Again'));
  expect(loads()).toBe(10);
});
