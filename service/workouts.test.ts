import type {
  SubmitWorkoutItemResponse,
  WorkoutCalendarDay,
  WorkoutDay,
  WorkoutHistoryEntry,
  WorkoutItem,
} from '@/modules/workouts/types';
import type { SessionSummary } from '@/shared/types';

import type { Ask } from './askAs';
import { serviceForEachTest } from './serviceForEachTest';

const TODAY = '2024-03-07';
const TOMORROW = '2024-03-08';
const BACK_SQUAT = 201;
const ANN = 'accounts/500/users/12';

const as = serviceForEachTest(`${TODAY}T12:00:00Z`);
const [ann, coach] = [as('ann.lee'), as('cole.hart')];

const read = async <T>(path: string, ask = coach) => (await ask<T>('GET', `${ANN}/${path}`)).body;

/** Every item in one list, as the athlete sees it, or the coach with hidden ones. */
const itemsOf = async (date: string, ask = ann) =>
  (await read<WorkoutDay>(`workouts/${date}?showHiddenItems=true`, ask)).workoutItems;

const itemNamed = async (title: string, date = TODAY) => {
  const found = (await itemsOf(date)).find((item) => item.title === title);
  if (!found) throw new Error(`No item "${title}"`);
  return found;
};

const save = (item: WorkoutItem, body: unknown, { date = TODAY, ask = ann } = {}) =>
  ask<Required<SubmitWorkoutItemResponse>>('POST', `${ANN}/workouts/${date}/items/${item.assignedId}`, body);

const overviewOf = async (date: string) =>
  (
    await read<(WorkoutCalendarDay & { completedItems: number })[]>(
      `workouts/overview?dateRangeStart=${date}&dateRangeEnd=${date}`,
    )
  )[0];

it('shows what an athlete enters in the day, the overview, the history and the summary', async () => {
  const squat = await itemNamed('Back Squat');
  expect(await overviewOf(TODAY)).toMatchObject({ statusDescription: 'NOT_STARTED', completedItems: 0 });
  expect(await read(`workouts/${TODAY}/summary`)).toEqual({ hasData: false });

  const { body } = await save(squat, [
    { setId: 1, primary1: '102,5', reps: 4 },
    { setId: 2, primary1: 110 },
  ]);
  expect(body.workoutItem).toMatchObject({ fullyCompleted: false, unsavedSuggestedValuesRemaining: true });
  expect(
    body.workoutItem.tableData?.map(({ isActiveSet, values }) => [isActiveSet, ...values.map(({ value }) => value)]),
  ).toEqual([
    [false, '102,5', 4, 'fast'],
    [true, 110, null, 'fast'],
    [false, null, null, '0.6 m/s'],
    [false, null, null, '0.5 m/s'],
  ]);
  expect(await itemNamed('Back Squat')).toEqual(body.workoutItem);
  expect(await overviewOf(TODAY)).toMatchObject({ statusDescription: 'IN_PROGRESS', completedItems: 0 });
  expect(await read<SessionSummary>(`workouts/${TODAY}/summary?useAssignedDate=true`)).toMatchObject({
    hasData: true,
    sessionDate: TODAY,
    setsCompleted: 1,
    repsCompleted: 4,
    tonnage: 410,
  });
  const [newest] = await read<WorkoutHistoryEntry[]>(`exercises/${BACK_SQUAT}/workouts/history`);
  expect(newest).toMatchObject({ dateCompleted: TODAY, fullyCompleted: false });
  expect(newest?.tableData.slice(0, 2)).toEqual([
    { valueName: 'WEIGHT', values: ['102,5', 110, null, null], hidden: false },
    { valueName: 'REPS', values: [4, null, null, null], hidden: false },
  ]);

  await save(squat, []);
  expect(await overviewOf(TODAY)).toMatchObject({ statusDescription: 'NOT_STARTED' });

  await ann('POST', '_test/reset', {});
  expect((await ann('GET', 'me')).status).toBe(401);
});

it('completes each form by its own kind of body, and refuses every other one', async () => {
  const answers = [
    { questionId: 1, value: 2 },
    { questionId: 2, value: 5 },
    { questionId: 3, value: 7 },
  ];
  const cases: [string, unknown, unknown, object][] = [
    ['Readiness', [...answers, { questionId: 4, value: 'Tired' }], [{ questionId: 2, value: 1 }], {}],
    ['Body Weight', { primary1: '137,5' }, { primary1: '' }, {}],
    ['Single-Leg Strength', { exerciseId: 213 }, { exerciseId: '213' }, { subTitle: 'Step-Up' }],
    ['Nordic Curl', { level: 2, mastered: true }, { level: 2 }, { progressionStepMastered: true }],
    ['Sled Sprint', { complete: true }, { complete: 1 }, {}],
    ['Pull-Up', [1, 2, 3].map((setId) => ({ setId, reps: 5 })), [{ reps: 5 }], {}],
  ];
  const before = await overviewOf(TODAY);
  for (const [title, body, wrong, shown] of cases) {
    const item = await itemNamed(title);
    expect([title, (await save(item, wrong)).status]).toEqual([title, 400]);
    expect([title, (await save(item, body)).body.workoutItem]).toMatchObject([
      title,
      { fullyCompleted: true, ...shown },
    ]);
  }
  expect((await save(await itemNamed('Warm-Up'), [])).status).toBe(400);
  expect((await overviewOf(TODAY))?.completedItems).toBe(cases.length);
  expect(before).toMatchObject({ actionableItems: 11, totalItems: 14 });

  const readiness = (await itemNamed('Readiness')).questions;
  expect(readiness?.map(({ value, response }) => response?.displayValue ?? value)).toEqual(['No', 'Heavy', 7, 'Tired']);
  const cleared = await save(await itemNamed('Readiness'), [{ questionId: 4, value: '' }]);
  expect(cleared.body.workoutItem.fullyCompleted).toBe(false);
  const reopened = await save(await itemNamed('Sled Sprint'), { complete: false });
  expect(reopened.body.workoutItem.fullyCompleted).toBe(false);
});

it('keeps the rest of a day back until the item that has to be done first is complete', async () => {
  const check = await itemNamed('Hamstring Check', TOMORROW);
  expect(await itemsOf(TOMORROW)).toHaveLength(1);
  const answer = (questionId: number, value: number) => save(check, [{ questionId, value }], { date: TOMORROW });
  const answers = [await answer(1, 1), await answer(2, 0), await answer(2, 3)];
  expect(answers.map(({ body }) => body.additionalData.refreshWorkoutAfterCompleted)).toEqual([false, true, false]);
  expect((await itemsOf(TOMORROW)).map(({ title }) => title)).toEqual([
    'Hamstring Check',
    'Warm-Up',
    '200 m Run',
    'Session Rating',
  ]);
});

it('lets an athlete leave an exercise out, with a reason and perhaps another one instead', async () => {
  const optOut = async (title: string, body: object) =>
    ann<WorkoutItem>('POST', `${ANN}/workouts/${TODAY}/items/${(await itemNamed(title)).assignedId}/opt-out`, body);
  expect((await optOut('Back Squat', { optOut: 3, substitutedExerciseId: 203 })).body).toMatchObject({
    optedOut: true,
    optedOutReason: 'Lack of Equipment',
    substitutedExercise: { name: 'Goblet Squat' },
    fullyCompleted: true,
  });
  expect((await optOut('Pull-Up', { optOut: 5, optOutReason: 'Blisters' })).body).toMatchObject({
    optedOutReason: 'Blisters',
  });
  expect((await optOut('Pull-Up', { optOut: 4 })).status).toBe(400);
  expect((await optOut('Body Weight', { optOut: 1 })).status).toBe(400);
  expect((await read<WorkoutHistoryEntry[]>(`exercises/${BACK_SQUAT}/workouts/history`))[0]).toMatchObject({
    optedOut: true,
    substitutedExerciseName: 'Goblet Squat',
  });
});

it('keeps for coaches what is theirs', async () => {
  const titles = async (ask: Ask) => (await itemsOf(TODAY, ask)).map(({ title }) => title);
  expect(await titles(ann)).not.toContain('For Coaches');
  expect(await titles(coach)).toContain('For Coaches');

  const check = await itemNamed('Clean Technique Check');
  expect(await save(check, { complete: true })).toMatchObject({
    status: 403,
    message: 'A coach must complete this workout item',
  });
  expect((await save(check, { complete: true }, { ask: coach })).body.workoutItem.fullyCompleted).toBe(true);
});

it('answers each day of a range, the empty ones and both ends too', async () => {
  const ask = (first: string, last: string) =>
    coach<WorkoutCalendarDay[]>('GET', `${ANN}/workouts/overview?dateRangeStart=${first}&dateRangeEnd=${last}`);
  const { body } = await ask('2024-02-05', '2024-03-16');
  expect(body).toHaveLength(41);
  expect([body[0], body[1], body.at(-2), body.at(-1)].map((day) => [day?.date, day?.statusDescription])).toEqual([
    ['2024-02-05', 'NO_WORKOUT'],
    ['2024-02-06', 'IN_PROGRESS'],
    ['2024-03-15', 'NOT_STARTED'],
    ['2024-03-16', 'NO_WORKOUT'],
  ]);
  expect(body.find(({ date }) => date === '2024-03-06')).toMatchObject({
    statusDescription: 'COMPLETED',
    completionPercentage: 100,
  });
  expect((await ask('2024-03-07', '')).status).toBe(400);
});

it('pages through the history of an exercise', async () => {
  const page = (query: string) => read<WorkoutHistoryEntry[]>(`exercises/${BACK_SQUAT}/workouts/history${query}`);
  const [first, second, third] = [await page(''), await page('?page=2'), await page('?page=3')];
  const all = [...first, ...second];
  expect([first.length, second.length, third.length]).toEqual([5, 4, 0]);
  expect(all.map(({ dateCompleted }) => dateCompleted)).toEqual(
    all
      .map(({ dateCompleted }) => dateCompleted)
      .toSorted()
      .reverse(),
  );
  expect(all).toContainEqual(expect.objectContaining({ completionOnly: true, fullyCompleted: true }));
  expect(all.some(({ journalEntries: [entry] }) => entry?.media.length && entry.body)).toBe(true);
});

it('sums up the latest session and several days', async () => {
  const summary = async (path: string, ask = ann) =>
    (await ask<SessionSummary>('GET', `me/accounts/500/workouts/summary/${path}`)).body;
  expect(await summary('latest')).toMatchObject({
    sessionDate: '2024-03-06',
    newPRs: [{ exerciseName: 'Power Clean', maxValue: '140 lbs' }],
  });
  const week = await summary('multiday?numDays=7');
  const { sum, average } = week.repsCompleted as { sum: number; average: number };
  expect(average).toBeCloseTo(sum / 7, 1);
  const cara = as('cara.finch');
  expect([await summary('latest', cara), await summary('multiday?numDays=30', cara)]).toEqual([
    { hasData: false },
    { hasData: false },
  ]);
});

it('has work behind and ahead for every athlete whom a coach may choose', async () => {
  for (const id of [13, 15, 16, ...Array.from({ length: 50 }, (_, index) => 101 + index)]) {
    const range = 'dateRangeStart=2024-02-06&dateRangeEnd=2024-03-15';
    const { body } = await coach<WorkoutCalendarDay[]>('GET', `accounts/500/users/${id}/workouts/overview?${range}`);
    const count = (status: string) => body.filter(({ statusDescription }) => statusDescription === status).length;
    expect([id, count('COMPLETED') > 20, count('NOT_STARTED') > 5]).toEqual([id, true, true]);
  }
});
