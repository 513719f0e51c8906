import type { BodyMapDayIssues, BodyPartIssue } from '@/modules/body-map/types';
import type { BatchResult } from '@/shared/types';

import type { Ask } from './askAs';
import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest('2027-01-15T18:00:00Z');
const [ann, cole] = [as('ann.lee'), as('cole.hart')];

const OWN = 'me/accounts/500/body-heat-map';
const HERS = 'accounts/500/users/12/body-heat-map';
const hip: BodyPartIssue = { bodyPart: 'hip-left', issueType: 'pain', severity: 4, reportedDate: '2027-01-15' };
const day = async (date: string) => {
  const { currentIssues, previousIssues } = (await cole<BodyMapDayIssues>('GET', `${HERS}/${date}`)).body;
  return [currentIssues, previousIssues].map((issues) => issues.map(({ bodyPart }) => bodyPart));
};

test('a day has its own reports, and the newest of the weeks before of parts that it lacks', async () => {
  const today = ['knees-left', 'calves-right-back', 'quadriceps-right'];
  expect(await day('2027-01-15')).toEqual([today, ['lower-back-left', 'deltoids-right-front']]);
  expect(await day('2027-01-16')).toEqual([[], [...today, 'lower-back-left', 'deltoids-right-front']]);
  expect(await day('2027-02-12')).toEqual([[], today]);
  expect((await ann('GET', 'accounts/500/users/13/body-heat-map/2027-01-15')).status).toBe(403);
});

test('reports are saved, replaced, changed and removed one by one', async () => {
  const send = async (ask: Ask, method: string, path: string, body: unknown) =>
    (await ask<BatchResult<BodyPartIssue>>(method, path, body)).body;
  const [saved] = (await send(ann, 'POST', OWN, [hip])).successful;
  expect(saved).toMatchObject({ ...hip, userId: 12 });
  const again = await send(cole, 'POST', HERS, [
    { ...hip, severity: 6 },
    { ...hip, bodyPart: 'tail' },
  ]);
  expect(again).toMatchObject({
    successful: [{ id: saved?.id, severity: 6 }],
    errors: [{ message: 'Missing or wrong: bodyPart' }],
  });
  expect((await send(ann, 'PUT', OWN, [{ ...saved, severity: 1 }])).successful).toMatchObject([{ severity: 1 }]);
  expect(await send(ann, 'PATCH', `${OWN}/`, [saved?.id, 1])).toEqual({
    successful: [saved?.id],
    errors: [{ message: 'This report is no longer there' }],
  });
  expect(await send(ann, 'PUT', OWN, [saved])).toMatchObject({ successful: [] });
  expect((await day('2027-01-15'))[0]).not.toContain('hip-left');
});
