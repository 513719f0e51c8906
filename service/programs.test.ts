import type {
  DayBasedProgram,
  DayBasedProgramDay,
  DayBasedProgramWeek,
  SubmitWorkoutItemResponse,
  WorkoutDay,
} from '@/modules/workouts/types';
import type { SessionSummary } from '@/shared/types';

import { serviceForEachTest } from './serviceForEachTest';

const PROGRAMS = 'accounts/500/users/12/day-based-workouts';

const as = serviceForEachTest();
const ann = as('ann.lee');

const read = async <T>(path: string) => (await ann<T>('GET', `${PROGRAMS}/${path}`)).body;
const nextDay = async () => (await read<DayBasedProgramDay | null>('1/next-session'))?.trueDayNum;
const mark = (dayNum: number, status: string) => ann('PUT', `${PROGRAMS}/1/days/${dayNum}/status`, { status });
const statuses = async () => (await read<DayBasedProgramDay[]>('1/program-data')).map(({ status }) => status);
const programStatus = async () =>
  (await ann<DayBasedProgram[]>('GET', PROGRAMS)).body.map(({ status, numberOfWeeks }) => [status, numberOfWeeks]);

it('keep what was entered on their days, and say which day comes next', async () => {
  expect(await programStatus()).toEqual([
    ['In Progress', 2],
    ['Not Started', 2],
    ['Completed', 1],
    ['Not Started', 0],
  ]);
  expect([await nextDay(), await read('4/next-session'), await read('4/weeks')]).toEqual([3, null, []]);

  const { workoutItems } = await read<WorkoutDay>('1/days/4?organizeBySession=true');
  const [squat, pullUp] = workoutItems;
  const save = (saveDataId: unknown, rows: object[]) =>
    ann<SubmitWorkoutItemResponse>('POST', `${PROGRAMS}/1/days/4/items/${saveDataId}`, rows);
  const rows = (more: object) => [1, 2, 3].map((setId) => ({ setId, reps: 5, ...more }));
  expect((await save(squat?.saveDataId, rows({ primary1: 100 }))).body.workoutItem).toMatchObject({
    saveDataId: squat?.saveDataId,
    fullyCompleted: true,
  });
  expect(await read<WorkoutDay>('1/days/4')).toMatchObject({ trueDayNum: 4, status: 'In Progress' });
  expect(await read<SessionSummary>('1/days/4/summary')).toMatchObject({ tonnage: 1500, setsCompleted: 3 });
  await save(pullUp?.saveDataId, rows({}));
  expect(await statuses()).toEqual(['Completed', 'Skipped', 'Not Started', 'Completed', 'Not Started', 'Not Started']);
  expect(await nextDay()).toBe(3);
});

it('end with their last open day', async () => {
  expect((await mark(3, 'Skipped')).body).toEqual({ status: 'Skipped', trueDayNum: 3 });
  expect((await mark(4, 'Done')).status).toBe(400);
  expect(await nextDay()).toBe(4);
  expect((await read<DayBasedProgramWeek[]>('1/weeks')).map(({ status }) => status)).toEqual([
    'Completed',
    'Not Started',
  ]);
  for (const dayNum of [4, 5, 6]) await mark(dayNum, 'Completed');
  expect([await nextDay(), (await programStatus())[0]]).toEqual([undefined, ['Completed', 2]]);
});

it('can be completed by the athlete, and started again by who may do that', async () => {
  expect((await ann('POST', `${PROGRAMS}/1/complete`)).body).toMatchObject({ status: 'Completed' });
  expect(await nextDay()).toBeUndefined();
  expect((await ann('POST', `${PROGRAMS}/1`)).status).toBe(403);

  const coach = as('cole.hart');
  expect((await coach('POST', `${PROGRAMS}/1`)).body).toMatchObject({ status: 'Not Started' });
  expect([await nextDay(), new Set(await statuses())]).toEqual([1, new Set(['Not Started'])]);
  expect(await read('1/days/1/summary')).toEqual({ hasData: false });
});
