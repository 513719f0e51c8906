import type { LeaderboardResult, MaxHistoryEntry, UserMax } from '@/modules/records/types';
import type { WorkoutDay } from '@/modules/workouts/types';

import { dayOf } from './dates';
import { homeTimeZone } from './features/people.demo';
import { serviceForEachTest } from './serviceForEachTest';

const as = serviceForEachTest();
const [ann, cole] = [as('ann.lee'), as('cole.hart')];

const SQUAT = 'accounts/500/users/12/exercises/201/maxes';
const hers = async (type: string) =>
  (await ann<UserMax[]>('GET', `accounts/500/users/12/exercises/maxes?type=${type}`)).body;
const squats = async (query = '') => (await cole<MaxHistoryEntry[]>('GET', `${SQUAT}/history${query}`)).body;
const newMax = {
  dateSet: '2020-02-01',
  setCurrentMax: false,
  client_id: '',
  client_secret: '',
  weight: 210.5,
  reps: 1,
};

test('a list of maxes has a row for each exercise; a linked one follows its source', async () => {
  const lifts = await hers('L');
  const find = (name: string) => lifts.find(({ exerciseName }) => exerciseName === name);
  expect(find('Back Squat')).toMatchObject({
    value: '205 lbs',
    goalValue: '255 lbs',
    goalPct: expect.closeTo(80.4, 1),
  });
  expect(find('Front Squat')).toMatchObject({ value: '164 lbs' });
  expect(find('Step-Up')).toMatchObject({ value: null, goalPct: null });
  expect((await hers('R')).find(({ exerciseId }) => exerciseId === 221)).toMatchObject({
    value: '4.52 s',
    goalPct: expect.closeTo(95.1, 1),
  });
});

test('a new max takes its place by its date, and is the current one only when asked for or set', async () => {
  expect((await ann('POST', 'me/accounts/500/exercises/201/maxes', newMax)).status).toBe(200);
  const history = await squats();
  const added = history.at(-1);
  expect([history.length, (await squats('?limit=10')).length]).toEqual([13, 10]);
  expect(added).toMatchObject({ value: '210.5 lbs', rawValue: 210.5, dateSet: 'Feb 01 2020', isCurrentMax: false });
  expect((await cole('PUT', `${SQUAT}/${added?.id}/active`)).body).toEqual({ id: added?.id });
  expect((await squats()).filter(({ isCurrentMax }) => isCurrentMax).map(({ id }) => id)).toEqual([added?.id]);
  expect((await hers('L'))[0]?.value).toBe('210.5 lbs');
  // What is planned follows it.
  const planned = async () => {
    const { body: day } = await ann<WorkoutDay>('GET', `me/accounts/500/workouts/${dayOf(new Date(), homeTimeZone)}`);
    const squat = day.workoutItems.find(({ title }) => title === 'Back Squat');
    const last = squat?.tableData?.at(-1);
    return [squat?.workingMax?.value, last?.percentage, last?.values[0]?.placeholder];
  };
  expect(await planned()).toEqual(['210.5 lbs', 85, 180]);
  await cole('PUT', `${SQUAT}/${added?.id}/archive`);
  expect([(await squats()).length, (await hers('L'))[0]?.value]).toEqual([12, null]);
  expect(await squats('?dateRangeStart=2020-01-01&dateRangeEnd=2020-12-31')).toEqual([]);

  await ann('POST', 'me/accounts/500/exercises/201/maxes', { ...newMax, weight: 220, setCurrentMax: true });
  expect(await planned()).toEqual(['220 lbs', 85, 185]);
});

test('maxes are changed by coaches, and by athletes where their organisation lets them', async () => {
  expect(await ann('POST', 'me/accounts/700/exercises/201/maxes', newMax)).toMatchObject({ status: 403 });
  expect(await ann('GET', 'accounts/500/users/13/exercises/maxes?type=L')).toMatchObject({ status: 403 });
  const refused = await cole('POST', 'accounts/500/users/12/exercises/203/maxes', newMax);
  expect(refused).toMatchObject({ status: 400, message: 'No maxes are kept of Goblet Squat' });
});

test('every filter of the leaderboard changes the ranking', async () => {
  const ranking = async (query: string, exerciseId = 201) =>
    (await ann<LeaderboardResult[]>('GET', `accounts/500/exercises/${exerciseId}/leaderboard?pageSize=100&${query}`))
      .body;
  const all = await ranking('');
  expect(all).toHaveLength(52);
  expect(all.some(({ rank }, index) => rank === all[index + 1]?.rank)).toBe(true);
  const seen = new Set([JSON.stringify(all)]);
  for (const query of [
    'gender=1',
    'gender=2',
    'gender=3',
    'groupIds[]=21',
    'groupIds[]=21&groupIds[]=22&mustBeInAllGroups=false',
    'groupIds[]=21&groupIds[]=22&mustBeInAllGroups=true',
    'rangeType=2',
    'rangeType=3',
    'rangeType=4&rangeMinDate=2000-01-01&rangeMaxDate=2000-12-31',
  ]) {
    const rows = JSON.stringify(await ranking(query));
    expect([query, seen.has(rows)]).toEqual([query, false]);
    seen.add(rows);
  }
  const times = (await ranking('', 221)).map(({ displayValue }) => Number.parseFloat(displayValue));
  expect(times).toEqual([...times].sort((a, b) => a - b));
  expect(await ranking('', 223)).toEqual([]);
});
