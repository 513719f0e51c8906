import type { UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';
import { setSharedAthlete } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { setActiveWorkoutDate } from '../calendar/calendarActions';
import { ImportedDataButton } from './ImportedDataButton';

const ANN = { id: 12, first: 'Ann', last: 'Lee', pic: '' } as UserSummary;
const BEN = { id: 13, first: 'Ben', last: 'Roy', pic: '' } as UserSummary;

const JUMP = 'Countermovement Jump';
const SPRINT = '30 m Sprint with Flying Start';
const [JUMP_HEIGHT, TOP_SPEED] = ['43.60', '8.90'];

/** On 5 January 2027, with the tests that Ann did the day before. */
async function start(name: 'ann.lee' | 'cole.hart') {
  jest.setSystemTime(new Date('2027-01-05T12:00:00Z'));
  const { service, store } = await startApp(`${name}@example.test`);
  const change = (action: UnknownAction) => act(async () => void store.dispatch(action));
  if (name === 'cole.hart') store.dispatch(setSharedAthlete(ANN));
  store.dispatch(setActiveWorkoutDate('2027-01-04'));
  const onOpen = jest.fn();
  renderInApp(
    <>
      <MainStack />
      <ImportedDataButton onOpen={onOpen} />
    </>,
    store,
  );
  fireEvent.press(await screen.findByText('Pull up to view imported data'));
  expect(onOpen).toHaveBeenCalledTimes(1);
  act(() => openPage('ImportedIntegrations'));
  const open = async (test: string) => {
    fireEvent.press(await screen.findByText(test));
  };
  return {
    service,
    change,
    open,
    back: async () => fireEvent.press((await screen.findAllByRole('button', { name: 'Back' })).at(-1) as never),
    pass: (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms)),
    asked: () => service.requests().flatMap(({ path }) => (path.includes('integrations') ? [path] : [])),
  };
}

test.each([
  { name: 'ann.lee', imports: '/me/accounts/500/integrations/imports' },
  { name: 'cole.hart', imports: '/accounts/500/integrations/users/12/imports' },
] as const)('$name finds the results under paths of their own order', async ({ name, imports }) => {
  const { open, asked } = await start(name);
  await open(JUMP);
  await screen.findByText(JUMP_HEIGHT);
  expect(asked()).toEqual([
    `${imports}/2027-01-04/summary`,
    `${imports}/Jump%20Mat/Jump%2FCountermovement/2027-01-04/data`,
  ]);
});

test('results of another test, date or athlete never show', async () => {
  const { service, change, open, back, pass } = await start('cole.hart');
  service.addRule({ path: '/accounts/500/integrations/users/12/imports/Jump%20Mat/**', delayMs: 3000 });
  await open(JUMP);
  await back();
  await open(SPRINT);
  await screen.findByText(TOP_SPEED);
  await pass(4000);
  screen.getByText(TOP_SPEED);
  expect(screen.queryByText(JUMP_HEIGHT)).toBeNull();

  await change(connectionChange(false));
  await back();
  await open(JUMP);
  await screen.findByText('Unavailable while offline');
  expect(screen.queryByText(TOP_SPEED)).toBeNull();
  await change(connectionChange(true));
  await screen.findByText(JUMP_HEIGHT);

  service.addRule({ path: '/accounts/500/integrations/users/**', times: 0, delayMs: 3000 });
  await change(setSharedAthlete(BEN));
  expect(screen.queryByText(JUMP_HEIGHT)).toBeNull();
  await change(setSharedAthlete(ANN));
  await change(setActiveWorkoutDate('2027-01-03'));
  await back();
  expect(screen.queryByText(JUMP)).toBeNull();
  await screen.findByText('Nothing was imported for this day.');
});

test('what could not be loaded can be asked for again', async () => {
  const { service, open } = await start('ann.lee');
  service.addRule({ path: '/me/accounts/500/integrations/imports/Jump%20Mat/**', status: 500 });
  await open(JUMP);
  await open('Try Again');
  await screen.findByText(JUMP_HEIGHT);
});
