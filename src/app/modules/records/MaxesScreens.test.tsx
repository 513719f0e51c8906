import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';

import { navigationRef } from '@/shared/navigation/navigationRef';
import { setSharedAthlete } from '@/shared/state/actions';
import { connectionChange } from '@/store/sharedActions';

import { askAs } from '../../../../service/askAs';
import { pass, press, renderInApp, startApp } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { MaxesScreens } from './MaxesScreens';
import type { UserMax } from './types';

const Menu = createNativeStackNavigator();

async function startMaxes(email: string) {
  const app = await startApp(email);
  renderInApp(
    <Menu.Navigator>
      <Menu.Screen component={MaxesScreens} name="MaxesScreens" />
    </Menu.Navigator>,
    app.store,
  );
  const { service } = app;
  return {
    ...app,
    sent: () => service.requests().map(({ method, path, query }) => `${method} ${path}${query ? `?${query}` : ''}`),
    choose: ([id, first, last]: readonly [number, string, string]) =>
      act(async () => void app.store.dispatch(setSharedAthlete({ id, first, last } as never))),
  };
}

const tab = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('the list loads once, and says that there is nothing only after an answer', async () => {
  const { service, sent, store } = await startMaxes('ann.lee@example.test');
  expect(await screen.findByText('Back Squat')).toBeOnTheScreen();
  expect(sent()).toEqual(['GET /accounts/500/users/12/exercises/maxes?type=L']);

  service.addRule({ path: '/accounts/500/users/12/exercises/maxes', status: 500, message: 'Try later' });
  tab('Circuits');
  await press('OK');
  expect(screen.getByText('The maxes could not be loaded.')).toBeOnTheScreen();
  await press('Try Again');
  expect(await screen.findByText('48 reps')).toBeOnTheScreen();

  act(() => void store.dispatch(connectionChange(false)));
  tab('Health');
  expect(await screen.findByText('Unavailable while offline')).toBeOnTheScreen();
  act(() => void store.dispatch(connectionChange(true)));
  expect(await screen.findByText('143.5 lbs')).toBeOnTheScreen();
});

test('a coach adds a max for the athlete whose history shows, and the last ten show it', async () => {
  const { store, service, choose, sent } = await startMaxes('cole.hart@example.test');
  expect(await screen.findByText('No Athlete Selected')).toBeOnTheScreen();
  await choose([12, 'Ann', 'Lee']);
  await press(/^Back Squat/);
  expect(await screen.findByText('Current Max: 205 lbs')).toBeOnTheScreen();
  tab('All');
  await press('Add Max');
  expect(await screen.findByText('Back Squat, Ann Lee')).toBeOnTheScreen();
  await press('Submit');
  expect(await screen.findByText('Missing required fields')).toBeOnTheScreen();
  await press('OK');
  const weight = screen.getByLabelText('Weight (lbs)');
  for (const text of ['2', '21', '210', '210,', '210,5', '210,5x']) fireEvent.changeText(weight, text);
  expect(weight).toHaveProp('value', '210,5');
  fireEvent.press(screen.getByText('Set as Current Max'));

  service.addRule({ method: 'POST', path: '/accounts/**', status: 400, message: 'Not today' });
  await press('Submit');
  expect(await screen.findByText('Not today')).toBeOnTheScreen();
  await press('OK');
  expect(weight).toHaveProp('value', '210,5');
  service.clearRequests();
  const submit = screen.getByRole('button', { name: 'Submit' });
  fireEvent.press(submit);
  fireEvent.press(submit);
  // Too late for this one, and not meant for the next.
  fireEvent.changeText(weight, '300');
  expect(await screen.findByText('Current Max: 210.5 lbs')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryAllByLabelText(/^Weight/).length).toBe(0));
  expect(screen.getByRole('button', { name: 'Last 10' })).toBeSelected();
  expect(sent()).toEqual([
    'POST /accounts/500/users/12/exercises/201/maxes',
    'GET /accounts/500/users/12/exercises/201/maxes/history?limit=10',
    'GET /accounts/500/users/12/exercises/201/maxes',
    'GET /accounts/500/users/12/exercises/maxes?type=L',
  ]);
  expect(store.getState().drafts).toEqual({});
});

test('the first max of an exercise leaves its form once it is found to have arrived', async () => {
  const { store, service } = await startMaxes('ann.lee@example.test');
  const open = async () => {
    await press(/^Step-Up/);
    await press('Add Max');
    return screen.findByLabelText(/^Weight/);
  };
  fireEvent.changeText(await open(), '50');
  service.addRule({ method: 'POST', path: '/me/**', lose: true });
  service.addRule({ method: 'GET', path: '/me/**', drop: true });
  await press('Submit');
  await press('OK');
  act(() => navigationRef.goBack());
  await open();
  await waitFor(() => expect(store.getState().drafts).toEqual({}));
});

test('each page shows its own exercise, also when the one above it is left', async () => {
  await startMaxes('ann.lee@example.test');
  await press(/^Front Squat/);
  await press('Back Squat (80%)');
  expect(await screen.findByText('Current Max: 205 lbs')).toBeOnTheScreen();
  await press('Back');
  expect(await screen.findByText('No max history to display')).toBeOnTheScreen();
  expect(screen.getByRole('heading', { name: 'Front Squat' })).toBeOnTheScreen();
});

test('without the exercise nothing can be added: that is said, and asked for again by itself', async () => {
  const { service } = await startMaxes('ann.lee@example.test');
  service.addRule({ path: '/accounts/500/exercises/201', status: 502, times: 2 });
  await press(/^Back Squat/);
  await screen.findByText('Part of this could not be loaded.');
  expect(screen.queryByRole('button', { name: 'Add Max' })).toBeNull();
  await pass(16_000);
  await screen.findByRole('button', { name: 'Add Max' });
  expect(screen.queryByText('Part of this could not be loaded.')).toBeNull();
});

test('another try asks for all that is missing', async () => {
  const { service } = await startMaxes('ann.lee@example.test');
  for (const path of ['/me/accounts/500/exercises/**', '/accounts/500/exercises/**']) {
    service.addRule({ path, times: 0, status: 500 });
  }
  await press(/^Back Squat/);
  await screen.findByText('The history could not be loaded.');
  service.clearRules();
  await press('Try Again');
  await screen.findByText('Current Max: 205 lbs');
  await screen.findByRole('button', { name: 'Add Max' });
});

test.each([1, 2])(
  'whatever the network does, a coach changes what he sees, and ends with what he chose (%i)',
  async (seed) => {
    const { service, choose } = await startMaxes('cole.hart@example.test');
    const { one: pick } = randomFrom(seed);
    const athletes = [
      [12, 'Ann', 'Lee'],
      [13, 'Ben', 'Roy'],
      [101, 'Ada', 'Bright'],
    ] as const;
    const onList = ['athlete', 'tab', 'open', 'open', 'open'];
    const onHistory = ['athlete', 'tab', 'leave', 'change', 'change', 'change', 'add'];
    const exercises = { 'Back Squat': 201, 'Bench Press': 204, 'Power Clean': 206 };
    type Name = keyof typeof exercises;
    const troubles = [
      undefined,
      { delayMs: 300 },
      { delayMs: 3000 },
      { drop: true },
      { lose: true },
      { status: 500 },
    ] as const;
    let athlete: (typeof athletes)[number] = athletes[0];
    let opened: Name | undefined;
    const meant: string[] = [];
    // The next one shows when the one before is closed.
    const closeAlerts = () => {
      const findOk = () => screen.queryByRole('button', { name: 'OK' });
      for (let ok = findOk(); ok; ok = findOk()) fireEvent.press(ok);
    };
    const change = (element: ReturnType<typeof screen.getByText> | undefined) => {
      if (!element || !opened) return;
      meant.push(`/accounts/500/users/${athlete[0]}/exercises/${exercises[opened]}/maxes`);
      fireEvent.press(element);
    };

    await choose(athlete);
    for (let step = 0; step < 50; step++) {
      service.clearRules();
      for (const again of screen.queryAllByRole('button', { name: 'Try Again' })) fireEvent.press(again);
      const trouble = pick([undefined, pick(troubles)]);
      if (trouble) service.addRule({ path: '/accounts/500/users/**', ...trouble });
      const action = pick(opened ? onHistory : onList);
      if (action === 'athlete') {
        athlete = pick(athletes);
        await choose(athlete);
      } else if (action === 'tab') {
        fireEvent.press(pick(screen.getAllByRole('button', { name: /^(Lifts|SAQ\+C|Circuits|Health|Last 10|All)$/ })));
      } else if (action === 'leave') {
        fireEvent.press(screen.getByLabelText('Back'));
        opened = undefined;
      } else if (action === 'open') {
        const name = pick(Object.keys(exercises) as Name[]);
        const [row] = screen.queryAllByRole('button', { name: new RegExp(`^${name}`) });
        if (row) opened = name;
        fireEvent.press(row ?? screen.getByRole('button', { name: 'Lifts' }));
      } else if (action === 'change') {
        const menus = screen.queryAllByLabelText(/^Change .* of /);
        if (menus.length) fireEvent.press(pick(menus));
        change(screen.queryAllByRole('button', { name: pick(['Set as Current Max', 'Archive']) })[0]);
      } else if (screen.queryAllByLabelText('Add Max').length) {
        closeAlerts();
        fireEvent.press(screen.getByLabelText('Add Max'));
        fireEvent.changeText(await screen.findByLabelText(/^Weight/), String(100 + step));
        // Also under an alert, which may come of an earlier change.
        while (screen.queryAllByLabelText(/^Weight/, { includeHiddenElements: true }).length) {
          closeAlerts();
          change(screen.queryAllByRole('button', { name: 'Submit', busy: false })[0]);
          await pass(4500);
          service.clearRules();
        }
      }
      await pass(pick([0, 200, 1500]));
      closeAlerts();
    }

    await pass(4000);
    closeAlerts();
    service.clearRules();
    const writes = service.requests().filter(({ method }) => method !== 'GET');
    expect(writes.map(({ path }) => path.replace(/maxes.*/, 'maxes'))).toEqual(meant);
    // An entry of somebody else, or of another exercise, is not found. Nor is one that was archived a moment before.
    const archived = new Set(writes.flatMap(({ path }) => path.match(/.*(?=\/archive$)/) ?? []));
    const lost = writes.filter(({ path, status }) => status === 404 && !archived.has(path.replace(/\/\w+$/, '')));
    expect(lost.map(({ path }) => path)).toEqual([]);
    expect(meant.length).toBeGreaterThan(5);

    if (opened) fireEvent.press(screen.getByLabelText('Back'));
    await choose(athletes[0]);
    tab('Health');
    await choose(athletes[1]);
    tab('Lifts');
    const ask = await askAs(service, 'cole.hart');
    const { body } = await ask<UserMax[]>('GET', 'accounts/500/users/13/exercises/maxes?type=L');
    const row = () => within(screen.getByRole('button', { name: /^Back Squat/ }));
    await waitFor(() => row().getByText(String(body[0]?.value ?? '-')));
  },
);
