import { act, screen, waitFor } from '@testing-library/react-native';
import { createElement } from 'react';

import { endSession, submitLogout } from '@/modules/auth/operations';
import { switchAccounts } from '@/modules/auth/switchAccounts';
import { TokenResponse } from '@/modules/auth/types';
import {
  type DayBasedProgram,
  type DayBasedProgramDay,
  enteredAt,
  fetchItem,
  hasEntered,
  isItemCompleted,
  openWorkoutItem,
  setIsViewingProgramLibrary,
  submitOptOut,
  type WorkoutItem,
  type WorkoutSetValue,
  watchSavedSets,
} from '@/modules/workouts';
import { setActiveWorkoutDate } from '@/modules/workouts/calendar/calendarActions';
import { loadChosenDay, refreshChosenDay } from '@/modules/workouts/day/dayOperations';
import { WorkoutList } from '@/modules/workouts/day/WorkoutList';
import { setSelectedProgram } from '@/modules/workouts/programs/programActions';
import { openProgramDay } from '@/modules/workouts/programs/programChoices';
import { WorkoutDay } from '@/modules/workouts/types';
import { authedClient, encode, FORM, loginClient, readAnswer, resetClient } from '@/platform/http';
import { setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';
import { connectionChange } from '@/store/sharedActions';
import type { AppStore } from '@/store/store';

import { pass, renderInApp, signIn, startApp, until } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { confirmSuggestions, enterText } from './grid/enter';
import { cellsOf } from './grid/focusedCell';
import {
  changeEntered,
  enteredFor,
  type OpenItem,
  openItemOf,
  savePending,
  submitResult,
  yieldToSaved,
} from './openItem';
import { stepFrom } from './step';
import { sendEntered } from './useWorkoutEntryBackground';

const ANN = { id: 12, first: 'Ann' } as UserSummary;
const SQUATS = { path: '/**/items/*', method: 'POST' };

const open = ({ getState }: AppStore) => openItemOf(getState()) as OpenItem;

/** Opens an item of the day that shows. */
function openOne(store: AppStore, isIt: (item: WorkoutItem) => boolean) {
  const { sections = [] } = store.getState().workouts.data.currentWorkout ?? {};
  const section = sections.findIndex((items) => items.some(isIt));
  const index = sections[section]?.findIndex(isIt) ?? 0;
  store.dispatch(openWorkoutItem(sections[section]?.[index] as WorkoutItem, section, index));
  return open(store);
}

/** Ann's day, with her squats open. */
async function startSquats(email = 'ann.lee@example.test') {
  const app = await startApp(email);
  const { store, service } = app;
  if (email !== 'ann.lee@example.test') store.dispatch(setSharedAthlete(ANN));
  await store.dispatch(loadChosenDay());
  const openItem = openOne(store, ({ title }) => title === 'Back Squat');
  service.clearRequests();
  const posts = () =>
    service
      .requests()
      .flatMap(({ method, path, body }) => (method === 'POST' ? [{ path, body: JSON.parse(body) }] : []));
  const entered = (one = openItem) => enteredFor(one)(store.getState());
  return { ...app, openItem, posts, entered, settled: () => waitFor(() => expect(entered().isOnItsWay).toBe(false)) };
}

/** What is saved: texts by set and value. */
const textsOf = ({ tableData = [] }: WorkoutItem) =>
  Object.fromEntries(
    tableData.flatMap(({ setId, values }) =>
      values
        .filter(({ value, readOnly }) => !readOnly && value != null)
        .map((one) => [`${setId} ${one.valueName}`, String(one.value)]),
    ),
  );

/** Types into a set, from its first cell on. */
const type = (store: AppStore, openItem: OpenItem, setId: number, ...texts: string[]) => {
  const cells = cellsOf(openItem.item).filter((cell) => cell.setId === setId);
  for (const [place, { value }] of cells.entries()) {
    const text = texts[place];
    if (text !== undefined) store.dispatch(enterText(openItem, setId, value, text));
  }
};

test('a refused save is said, and looks as before; one that waits keeps its flag, also through a restart', async () => {
  const { store, service, openItem, entered, settled, restart, posts } = await startSquats();
  const isDone = (state = store.getState()) => isItemCompleted(openItem.item, enteredFor(openItem)(state));
  const typed = [{ setId: 1, primary1: '140', reps: '5' }];
  service.addRule({ ...SQUATS, times: 2, status: 400, message: 'Not today' });
  type(store, openItem, 1, '140', '5');
  store.dispatch(savePending(openItem));
  store.dispatch(submitResult(openItem, { complete: true }, true));
  expect([entered().unsent, entered().rows, isDone()]).toEqual([[], typed, true]);
  await settled();
  expect([entered().unsent, isDone()]).toEqual([typed, false]);
  expect(store.getState().workouts.ui.workoutsError).toBe('Back Squat: Not today');

  store.dispatch(connectionChange(false));
  type(store, openItem, 1, '145');
  const changed = [{ setId: 1, primary1: '145', reps: '5' }];
  store.dispatch(savePending(openItem));
  store.dispatch(submitResult(openItem, { complete: true }, true));
  expect(isDone()).toBe(true);
  service.clearRequests();
  service.addRule({ ...SQUATS, status: 400, message: 'Not now' });
  const next = await restart();
  const state = () => next.store.getState();
  expect([isDone(state()), enteredFor(openItem)(state()).rows]).toEqual([true, changed]);
  await waitFor(() => expect(enteredFor(openItem)(state()).isOnItsWay).toBe(false));
  expect(posts().map(({ body }) => body)).toEqual([changed, { complete: true }]);
  expect([enteredFor(openItem)(state()).unsent, state().workouts.ui.workoutsError]).toEqual([
    changed,
    'Back Squat: Not now',
  ]);
});

test('a set that was begun is still there when the phone has ended the app meanwhile, for a day', async () => {
  const { store, openItem, restart } = await startSquats();
  type(store, openItem, 1, '140');
  store.dispatch(savePending(openItem));
  const next = await restart();
  const unsent = ({ store: { getState } }: typeof next) => enteredFor(openItem)(getState()).unsent;
  expect(unsent(next)).toEqual([{ setId: 1, primary1: '140' }]);
  // Until the restart, which sets the clock again.
  jest.setSystemTime(Date.now() - 25 * 60 * 60 * 1000);
  type(next.store, openItem, 1, '145');
  expect(unsent(next)).toEqual([{ setId: 1, primary1: '145' }]);
  expect(unsent(await next.restart())).toEqual([]);
});

test('what was begun while another value of the same set was on its way stays', async () => {
  const { store, entered, settled } = await startSquats();
  for (const last of ['150', '']) {
    type(store, open(store), 1, last);
    type(store, open(store), 2, last, last);
    store.dispatch(savePending(open(store)));
    type(store, open(store), 1, '145');
    store.dispatch(yieldToSaved(open(store)));
    await settled();
    store.dispatch(yieldToSaved(open(store)));
    expect(entered().unsent).toEqual([{ setId: 1, primary1: '145' }]);
  }
});

test('a full set in whose fields the app has ended is sent at the next start, also days later', async () => {
  const { store, service, openItem, restart, posts } = await startSquats();
  const { workoutDate, assignedWorkoutId } = openItem.address;
  const { save } = await signInElsewhere('cole.hart@example.test');
  type(store, openItem, 1, '140', '5');
  type(store, openItem, 2, '150', '5');
  // What stands there by now is newer.
  await save(`/accounts/500/users/12/workouts/${workoutDate}/items/${assignedWorkoutId}`, [
    { setId: 2, primary1: 155, reps: 5 },
  ]);
  service.clearRequests();
  jest.setSystemTime(Date.now() + 3 * 24 * 60 * 60 * 1000);
  const next = await restart();
  await next.store.dispatch(sendEntered());
  await waitFor(() =>
    expect(hasEntered(next.store.getState()) || next.store.getState().network.actionQueue).toEqual([]),
  );
  expect(posts().at(-1)?.body).toEqual([
    { setId: 2, primary1: 155, reps: 5 },
    { setId: 1, primary1: '140', reps: '5' },
  ]);
});

test('what is refused is said once and marked on the day, and goes out again with a change', async () => {
  const app = await startSquats();
  const { store, service, openItem, posts, settled, restart } = app;
  service.addRule({ ...SQUATS, status: 400, message: 'Not today' });
  type(store, openItem, 1, '140', '5');
  store.dispatch(savePending(openItem));
  await settled();
  store.dispatch(savePending(openItem));
  const next = await restart();
  await next.store.dispatch(sendEntered());
  next.store.dispatch(savePending(openItem));
  expect([posts().length, next.store.getState().network.actionQueue]).toEqual([1, []]);
  await next.store.dispatch(loadChosenDay());
  const { unmount } = renderInApp(createElement(WorkoutList), next.store);
  await screen.findByRole('button', { name: /^Back Squat.*Not saved: Not today/ });
  act(() => type(next.store, openItem, 1, '145'));
  act(() => void next.store.dispatch(savePending(openItem)));
  await waitFor(() => expect(posts()).toHaveLength(2));
  await waitFor(() => expect(screen.queryByRole('button', { name: /Not saved/ })).toBeNull());
  unmount();
});

test('a set that was begun waits for its writer, whoever is there meanwhile, and goes when he logs out', async () => {
  const app = await startSquats();
  const { openItem } = app;
  const seen = ({ store }: Pick<typeof app, 'store'>) => [
    enteredAt(store.getState(), openItem.id).unsent,
    hasEntered(store.getState()),
  ];
  type(app.store, openItem, 1, '140');
  const begun = [[{ setId: 1, primary1: '140' }], true];
  app.store.dispatch(endSession());
  expect(app.store.getState().auth.data.currentUser).toEqual({});

  await signIn(app, 'cole.hart@example.test');
  expect(seen(app)).toEqual([[], false]);
  app.store.dispatch(submitLogout());
  const next = await app.restart();
  await signIn(next, 'ann.lee@example.test');
  expect(seen(next)).toEqual(begun);

  const turnTo = async (organisation: number) => {
    const change = next.store.dispatch(switchAccounts(organisation));
    await until(change);
  };
  await turnTo(700);
  expect(seen(next)).toEqual([[], true]);
  await turnTo(500);
  expect(seen(next)).toEqual(begun);
  next.store.dispatch(submitLogout());
  await signIn(next, 'ann.lee@example.test');
  expect(seen(next)).toEqual([[], false]);
});

test('what the service refuses does not undo what was entered after it', async () => {
  const { store, service, openItem, entered, settled } = await startSquats();
  service.addRule({ ...SQUATS, status: 400, message: 'No' });
  type(store, openItem, 1, '140', '5');
  store.dispatch(savePending(openItem));
  type(store, openItem, 1, '145');
  store.dispatch(savePending(openItem));
  type(store, openItem, 2, '150');
  await settled();
  expect(entered().unsent).toEqual([
    { setId: 1, reps: '5' },
    { setId: 2, primary1: '150' },
  ]);
  expect(textsOf(open(store).item)).toMatchObject({ '1 primary1': '145' });
});

test('a value that is refused after a restart does not look done', async () => {
  const { store, service, restart } = await startSquats();
  const openItem = openOne(store, ({ type }) => type === 'H');
  store.dispatch(connectionChange(false));
  store.dispatch(changeEntered(openItem, [{ setId: 1, primary1: '62' }]));
  store.dispatch(submitResult(openItem, { primary1: '62' }, true));
  service.addRule({ ...SQUATS, status: 400, message: 'Not now' });
  const next = await restart();
  const entered = () => enteredFor(openItem)(next.store.getState());
  expect(isItemCompleted(openItem.item, entered())).toBe(true);
  await waitFor(() => expect(entered().isOnItsWay).toBe(false));
  expect(isItemCompleted(openItem.item, entered())).toBe(false);
});

test('a step saves what is ready for the item that it leaves, once; the rest waits there', async () => {
  const { store, openItem, posts, entered, settled } = await startSquats();
  type(store, openItem, 2, '150');
  store.dispatch(stepFrom(openItem, 'right'));
  store.dispatch(stepFrom(openItem, 'right'));
  const next = open(store);
  expect(next.item.title).toBe('Romanian Deadlift');
  expect(entered().unsent).toEqual([{ setId: 2, primary1: '150' }]);

  store.dispatch(stepFrom(next, 'left'));
  type(store, open(store), 2, '150', '5');
  store.dispatch(stepFrom(open(store), 'right'));
  await settled();
  expect(posts().map(({ path, body }) => [path.split('/').at(-1), body])).toEqual([
    [String(openItem.item.assignedId), [{ setId: 2, primary1: '150', reps: '5' }]],
  ]);
  expect(open(store).item.title).toBe('Romanian Deadlift');
});

/** Another phone. */
async function signInElsewhere(username: string) {
  const form = encode({ grant_type: 'password', username, password: 'training1' });
  const { access_token } = readAnswer(TokenResponse, await loginClient.post('/oauth/token', form, FORM));
  const options = { headers: { Authorization: `Bearer ${access_token}` } };
  return { save: (path: string, body: object) => resetClient.post(path, body, options) };
}

test.each([
  ['cole.hart@example.test', 'ann.lee@example.test', '/me/accounts/500'],
  ['ann.lee@example.test', 'cole.hart@example.test', '/accounts/500/users/12'],
])('what %s and %s enter for the same item stays, and each sees it', async (here, there, prefix) => {
  const { store, openItem, entered, settled } = await startSquats(here);
  const { workoutDate, assignedWorkoutId } = openItem.address;
  const { save } = await signInElsewhere(there);
  const elsewhere = (...setIds: number[]) =>
    save(
      `${prefix}/workouts/${workoutDate}/items/${assignedWorkoutId}`,
      setIds.map((setId) => ({ setId, reps: 5 })),
    );
  await elsewhere(1, 2);
  type(store, openItem, 4, '160', '3');
  store.dispatch(savePending(openItem));
  await settled();
  const all = { '1 reps': '5', '2 reps': '5', '4 primary1': '160', '4 reps': '3' };
  expect([textsOf(open(store).item), entered().rows]).toEqual([all, []]);

  store.dispatch(connectionChange(false));
  type(store, open(store), 4, '165');
  store.dispatch(savePending(open(store)));
  await elsewhere(3);
  store.dispatch(connectionChange(true));
  await settled();
  expect(textsOf(open(store).item)).toEqual({ '3 reps': '5', '4 primary1': '165', '4 reps': '3' });
});

test('a set that was begun and left gives way to what somebody has saved there since; the others stay', async () => {
  const { store, service, openItem, posts, entered } = await startSquats();
  const { workoutDate, assignedWorkoutId } = openItem.address;
  const { save } = await signInElsewhere('cole.hart@example.test');
  type(store, openItem, 1, '140');
  type(store, openItem, 2, '150');
  store.dispatch(savePending(openItem));
  await save(`/accounts/500/users/12/workouts/${workoutDate}/items/${assignedWorkoutId}`, [
    { setId: 1, primary1: 145, reps: 5 },
  ]);
  store.dispatch(yieldToSaved(open(store)));
  expect(entered().unsent).toHaveLength(2);
  service.clearRequests();
  await store.dispatch(refreshChosenDay());
  store.dispatch(yieldToSaved(open(store)));
  store.dispatch(savePending(open(store)));
  expect([entered().unsent, posts()]).toEqual([[{ setId: 2, primary1: '150' }], []]);
});

/** Values are entered here, and whole items saved elsewhere. */
async function startTogether() {
  const app = await startSquats();
  const { store, service, openItem, settled } = app;
  const { workoutDate, assignedWorkoutId } = openItem.address;
  const { save } = await signInElsewhere('cole.hart@example.test');
  service.clearRequests();
  return {
    ...app,
    enter: (setId: number, ...texts: string[]) => {
      type(store, open(store), setId, ...texts);
      store.dispatch(savePending(open(store)));
      return settled();
    },
    saveElsewhere: (...sets: object[]) =>
      save(`/accounts/500/users/12/workouts/${workoutDate}/items/${assignedWorkoutId}`, sets),
    shown: () => textsOf(open(store).item),
  };
}

test.each([
  [0, '145'],
  // By then an older number counts as a correction.
  [14_000, '140'],
])('a save that takes %s ms longer elsewhere takes no set away, and leaves %s', async (ms, left) => {
  const { enter, saveElsewhere, shown } = await startTogether();
  await enter(1, '140', '5');
  await enter(2, '150', '5');
  await enter(1, '145');
  await pass(ms);
  // Knows only the first of them.
  await saveElsewhere({ setId: 1, primary1: 140, reps: 5 }, { setId: 3, reps: 3 });
  const all = { '1 primary1': left, '1 reps': '5', '2 primary1': '150', '2 reps': '5', '3 reps': '3' };
  await waitFor(() => expect(shown()).toEqual(all), { timeout: 60_000 });
});

test.each([0, 14_000])('what somebody corrects or takes back elsewhere %s ms later stays so, and shows', async (ms) => {
  const { enter, saveElsewhere, shown, posts } = await startTogether();
  await enter(1, '140', '5');
  await enter(2, '150', '5');
  await enter(2, '1500');
  await pass(ms);
  await saveElsewhere({ setId: 2, primary1: 150, reps: 5 });
  await waitFor(() => expect(shown()).toEqual({ '2 primary1': '150', '2 reps': '5' }), { timeout: 60_000 });
  await pass(60_000);
  expect(posts()).toHaveLength(4);
});

test('what somebody takes back stays so, though he had entered another set before it was saved here', async () => {
  const { enter, saveElsewhere, shown } = await startTogether();
  await enter(1, '102,5', '5');
  await saveElsewhere({ setId: 1, primary1: '102,5', reps: 5 }, { setId: 4, reps: 3 });
  await enter(2, '1500', '5');
  // The same number in other words is no other entry.
  await saveElsewhere({ setId: 1, primary1: 102.5, reps: 5 }, { setId: 4, reps: 3 });
  await pass(60_000);
  expect(shown()).toEqual({ '1 primary1': '102.5', '1 reps': '5', '4 reps': '3' });
});

test.each([
  ['numbers', undefined, { 2: [150, 5], 3: [165, 3], 4: [175, 3] }],
  ['words', 'As many as you can', {}],
])('"Confirm" leaves a set that somebody has just entered elsewhere, if %s are suggested', async (_, words, taken) => {
  const { store, openItem, settled, saveElsewhere, shown } = await startTogether();
  await saveElsewhere({ setId: 1, primary1: 99, reps: 9 });
  const suggest = (value: WorkoutSetValue) => ({ ...value, placeholder: words ?? value.placeholder });
  const tableData = openItem.item.tableData?.map((set) => ({ ...set, values: set.values.map(suggest) }));
  store.dispatch(confirmSuggestions({ ...openItem, item: { ...openItem.item, tableData } }));
  await settled();
  const sets = Object.entries({ 1: [99, 9], ...taken });
  const texts = sets.flatMap(([set, [load, reps]]) => [
    [`${set} primary1`, String(load)],
    [`${set} reps`, String(reps)],
  ]);
  expect(shown()).toEqual(Object.fromEntries(texts));
});

test('a result whose answer was lost gives way to what somebody has entered in its place since', async () => {
  const { store, service, openItem, settled, saveElsewhere, shown, posts } = await startTogether();
  service.addRule({ ...SQUATS, lose: true });
  type(store, openItem, 1, '1000', '5');
  store.dispatch(savePending(openItem));
  await waitFor(() => expect(posts()).toHaveLength(1));
  await saveElsewhere({ setId: 1, primary1: 100, reps: 5 });
  await settled();
  expect(shown()).toEqual({ '1 primary1': '100', '1 reps': '5' });
});

test('sets that were saved right before the app ended are looked for at the next start, too', async () => {
  const { store, service, openItem, settled, restart } = await startSquats();
  const { workoutDate, assignedWorkoutId } = openItem.address;
  const { save } = await signInElsewhere('cole.hart@example.test');
  type(store, openItem, 1, '140', '5');
  // The first try arrives, too.
  service.addRule({ ...SQUATS, lose: true });
  store.dispatch(savePending(openItem));
  await settled();
  const next = await restart();
  expect(hasEntered(next.store.getState())).toBe(false);
  next.store.dispatch(watchSavedSets());
  await save(`/accounts/500/users/12/workouts/${workoutDate}/items/${assignedWorkoutId}`, [{ setId: 3, reps: 3 }]);
  const texts = async () => {
    const outcome = await next.store.dispatch(fetchItem(openItem.address));
    return outcome.status === 'done' && outcome.result && textsOf(outcome.result);
  };
  await pass(12_000);
  expect(await texts()).toEqual({ '1 primary1': '140', '1 reps': '5', '3 reps': '3' });
  expect(next.store.getState().entered).toEqual({});
});

test('what somebody takes back while the phone is put away stays so', async () => {
  const { store, enter, saveElsewhere, shown } = await startTogether();
  await enter(1, '1400', '5');
  await saveElsewhere({ setId: 2, reps: 5 });
  // Its timers stand still meanwhile.
  jest.setSystemTime(Date.now() + 3_600_000);
  await jest.advanceTimersByTimeAsync(15_000);
  for (const _ of [1, 2, 3]) await store.dispatch(refreshChosenDay());
  expect(shown()).toEqual({ '2 reps': '5' });
});

test('a set that somebody takes back twice stays so, whatever else he changes', async () => {
  const { enter, settled, saveElsewhere, shown, posts } = await startTogether();
  await enter(1, '1400', '5');
  await saveElsewhere({ setId: 2, reps: 5 });
  await waitFor(() => expect(shown()).toEqual({ '1 primary1': '1400', '1 reps': '5', '2 reps': '5' }));
  await settled();
  await saveElsewhere({ setId: 3, reps: 5 });
  await pass(60_000);
  expect(posts()).toHaveLength(4);
});

test('a set that is emptied again, whole, is saved as empty', async () => {
  const { store, openItem, settled, posts } = await startSquats();
  for (const texts of [
    ['999', '5'],
    ['', ''],
  ]) {
    type(store, open(store), 1, ...texts);
    store.dispatch(savePending(open(store)));
    await settled();
  }
  expect(posts().map(({ body }) => body)).toEqual([[{ setId: 1, primary1: '999', reps: '5' }], [{ setId: 1 }]]);
  expect(textsOf(open(store).item)).toEqual({});
  type(store, openItem, 1, '9');
  type(store, openItem, 1, '');
  expect(enteredFor(openItem)(store.getState()).unsent).toEqual([]);
});

test('a day that was under way while a result was saved comes with it', async () => {
  const { store, service, openItem, settled } = await startSquats();
  const { loadedFor: _, sections: __, ...before } = store.getState().workouts.data.currentWorkout ?? {};
  service.addRule({ path: '/me/accounts/500/workouts/*', delayMs: 5000, status: 200, body: before });
  const load = store.dispatch(refreshChosenDay());
  type(store, openItem, 1, '140', '5');
  store.dispatch(savePending(openItem));
  await settled();
  await until(load);
  expect(textsOf(open(store).item)).toEqual({ '1 primary1': '140', '1 reps': '5' });
});

test('an open item keeps its person and its date, whoever and whatever is chosen meanwhile', async () => {
  const { store, openItem, posts, settled } = await startSquats('cole.hart@example.test');
  type(store, openItem, 1, '140', '5');
  store.dispatch(setSharedAthlete({ ...ANN, id: 13 }));
  store.dispatch(setActiveWorkoutDate('2027-01-20'));
  store.dispatch(savePending(open(store)));
  await settled();
  const { workoutDate, assignedWorkoutId } = openItem.address;
  expect(posts()[0]?.path).toBe(`/accounts/500/users/12/workouts/${workoutDate}/items/${assignedWorkoutId}`);
});

test('an item of a program is saved for its program day, though the day view has turned to a date', async () => {
  const { store, service, posts } = await startSquats();
  store.dispatch(setSelectedProgram({ dayBasedProgramId: 1 } as DayBasedProgram));
  store.dispatch(openProgramDay({ trueDayNum: 3 } as DayBasedProgramDay));
  await waitFor(() => expect(store.getState().workouts.data.currentWorkout?.trueDayNum).toBe(3));
  const openItem = openOne(store, ({ title }) => title === 'Power Clean');
  type(store, openItem, 1, '60', '5');
  store.dispatch(setIsViewingProgramLibrary(false));
  store.dispatch(savePending(open(store)));
  await waitFor(() => expect(posts()).toHaveLength(1));
  const day = '/me/accounts/500/day-based-workouts/1/days/3';
  expect(posts()[0]?.path).toBe(`${day}/items/${openItem.item.saveDataId}`);
  const queries = service.requests().flatMap(({ path, query }) => (path === day ? query : []));
  expect(queries).toEqual(['organizeBySession=true', 'organizeBySession=true']);
});

const HOUR = 3_600_000;
/** More of them: `SEEDS=4,5,6 npx jest workout-entry/openItem`. */
const seeds: string[] = (process.env.SEEDS ?? '1,2,3').split(',');

test.each(seeds)('after an hour with a bad network the service holds what was entered (%s)', async (seed) => {
  const { store, service } = await startSquats();
  const random = randomFrom(Number(seed));
  const items = (store.getState().workouts.data.currentWorkout?.sections.flat() ?? []).filter(
    (item) => cellsOf(item).length && item.type !== 'H',
  );
  /** What the athlete believes to have entered: texts by item, set and value. */
  const entered: Record<string, string> = {};
  const place = ({ id }: WorkoutItem, setId: unknown, valueName: string) => `${id} ${setId} ${valueName}`;

  let isThere = true;
  const tellApp = () => store.dispatch(connectionChange(isThere));

  const acts = {
    type: () => {
      const openItem = open(store);
      const cells = cellsOf(openItem.item);
      if (!items.some(({ id }) => id === openItem.item.id)) return;
      const from = random(cells.length);
      for (const { setId, value } of cells.slice(from, from + 1 + random(4))) {
        const text = !random(10) ? '' : String(1 + random(200));
        store.dispatch(enterText(openItem, setId, value, text));
        entered[place(openItem.item, setId, value.valueName)] = text;
      }
      if (random(10) < 7) store.dispatch(savePending(openItem));
    },
    confirm: () => {
      const openItem = open(store);
      if (!items.some(({ id }) => id === openItem.item.id)) return;
      store.dispatch(confirmSuggestions(openItem));
      for (const { setId, ...values } of enteredFor(openItem)(store.getState()).rows) {
        for (const [name, value] of Object.entries(values)) entered[place(openItem.item, setId, name)] = String(value);
      }
    },
    next: () => store.dispatch(stepFrom(open(store), 'right')),
    back: () => store.dispatch(stepFrom(open(store), 'left')),
    reopen: () => {
      store.dispatch(savePending(open(store)));
      const { id } = random.one(items);
      openOne(store, (item) => item.id === id);
    },
    optOut: () => void store.dispatch(submitOptOut(open(store).address, 5)),
    refuse: () => service.addRule({ ...SQUATS, status: 400, message: 'No' }),
    fail: () => service.addRule({ ...SQUATS, times: 1 + random(4), status: random.one([408, 429, 500, 502, 504]) }),
    loseAnswer: () => service.addRule({ ...SQUATS, times: 1 + random(2), lose: true }),
    slow: () => service.addRule({ ...SQUATS, times: 3, delayMs: random(40_000) }),
    lose: () => {
      isThere = false;
      service.addRule({ path: '/**', times: 0, drop: true });
      setTimeout(tellApp, random(30_000));
    },
    find: () => {
      isThere = true;
      service.clearRules();
      setTimeout(tellApp, random(10_000));
    },
  };
  const often = ['type', 'type', 'type', 'type', 'next', 'back', 'reopen', 'find'] as const;
  const names = [...often, ...(Object.keys(acts) as (keyof typeof acts)[])];
  for (const end = Date.now() + HOUR; Date.now() < end; ) {
    acts[random.one(names)]();
    await pass(random(1 + random(40_000)));
  }
  acts.find();
  acts.reopen();
  await pass(10_000);
  await waitFor(() => expect(store.getState().network.actionQueue).toEqual([]), { timeout: HOUR });

  const wasRefused = ({ assignedId }: WorkoutItem) =>
    service.requests().some(({ path, status }) => status === 400 && path.endsWith(`/items/${assignedId}`));
  const { workoutDate } = open(store).address;
  const path = `/me/accounts/500/workouts/${workoutDate}?organizeBySession=true`;
  const { workoutItems } = readAnswer(WorkoutDay, await authedClient.get(path));
  const believed: Record<string, string> = {};
  const saved: Record<string, string> = {};
  for (const item of workoutItems.flatMap((one) => [one, ...(one.sessionBreakItems ?? [])])) {
    const { unsent } = enteredAt(store.getState(), `12:${item.assignedId}:${workoutDate}`);
    for (const { setId, values } of item.tableData ?? []) {
      const texts = values.map(({ valueName }) => entered[place(item, setId, valueName)]);
      const isIncomplete =
        texts.some(Boolean) && item.requiredValuesForAutosave?.some((name) => !entered[place(item, setId, name)]);
      if (isIncomplete || (unsent.some((row) => row.setId === setId) && wasRefused(item))) continue;
      for (const { valueName, value, readOnly } of values) {
        if (readOnly) continue;
        const at = place(item, setId, valueName);
        believed[at] = entered[at] ?? '';
        saved[at] = String(value ?? '');
      }
    }
  }
  expect(saved).toEqual(believed);
  expect(Object.keys(saved).length).toBeGreaterThan(10);
});
