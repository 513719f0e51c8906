import type { DocumentItem } from '@/modules/documents/types';
import type { ImportedIntegration, ImportedIntegrationData } from '@/modules/workouts/types';

import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest('2024-03-07T12:00:00Z');

it('finds imported tests by names with blanks and slashes', async () => {
  const ann = as('ann.lee');
  const coach = as('cole.hart');
  const own = 'me/accounts/500/integrations/imports';
  expect((await ann('GET', `${own}/2024-03-07/summary`)).body).toEqual([]);

  const { body: tests } = await ann<ImportedIntegration[]>('GET', `${own}/2024-03-06/summary`);
  const [jump] = tests;
  expect([tests.length, jump?.latestTimestampOfTestForTheDay]).toEqual([2, 'March 6th, 2024, 4:05 pm']);
  const names = [jump?.integrationName, jump?.testType].map((name) => encodeURIComponent(name ?? '')).join('/');
  const path = `accounts/500/integrations/users/12/imports/${names}/2024-03-06/data`;
  const { body } = await coach<ImportedIntegrationData>('GET', path);
  expect(body.metrics).toEqual(['View All', 'Jump Height (cm)', 'Contact Time']);
  const { Attempt, Metric } = body.results;
  expect(Attempt.data.rows).toHaveLength(3);
  expect(Attempt.data.bestMetric).toEqual(Attempt.data.rows[1]);
  expect(Metric.data.statistics['Contact Time']).toMatchObject({ best: 0.28, average: expect.closeTo(0.293, 3) });
  expect((await ann('GET', path.replace('users/12', 'users/13'))).status).toBe(403);
});

it('gives the address of a file only to who asks for the file', async () => {
  const ann = as('ann.lee');
  const list = async (query: string) =>
    (await ann<DocumentItem[]>('GET', `accounts/500/documents/${query}`)).body.map(({ name, url }) => [
      name,
      Boolean(url),
    ]);
  expect(await list('')).toContainEqual(['Winter Strength Block', false]);
  expect(await list('?folderId=1')).toEqual([
    ['Squat Checklist', false],
    ['Warm-Up Before Lifting', false],
  ]);
  expect(await list('?search=HARD')).toEqual([['How Hard Is Hard Enough?', true]]);

  const { body: document } = await ann<DocumentItem>('GET', 'accounts/500/documents/6');
  const file = await fetch(document.url ?? '');
  expect([file.status, file.headers.get('content-type')]).toEqual([200, 'application/pdf']);
  expect((await ann('GET', 'accounts/700/documents/6')).status).toBe(404);
});
