import type { UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { BottomSheetModals } from '@/modules/navigation/BottomSheetModals';
import { MainStack } from '@/modules/navigation/MainStack';
import { settings } from '@/platform/settings';
import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import type { PageName } from '@/shared/navigation/pages';
import { setCurrentNavigation } from '@/shared/state/actions';
import type { UserSummary } from '@/shared/types';

import { press, renderInApp, startApp } from '../../../../../tests/unit/app';
import { setIsViewingProgramLibrary } from '../actions';
import { chooseAthlete } from '../athlete/chooseAthlete';
import { fetchPrograms } from './programLists';

async function start(name: 'ann.lee' | 'cole.hart') {
  const app = await startApp(`${name}@example.test`);
  renderInApp(
    <>
      <MainStack />
      <BottomSheetModals />
    </>,
    app.store,
  );
  const tellRoute = () => app.store.dispatch(setCurrentNavigation(navigationRef.getCurrentRoute() ?? {}));
  navigationRef.addListener('state', tellRoute);
  const open = (page: PageName) => act(() => openPage(page));
  return { ...app, open, change: (action: UnknownAction) => act(async () => void app.store.dispatch(action)) };
}

test("a program never shows another one's weeks, nor its next session", async () => {
  const { open, service } = await start('ann.lee');
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await screen.findByText('Week 1: Find Your Rhythm');
  await screen.findByText('Full Body');

  service.addRule({ path: '/me/accounts/500/day-based-workouts/2/weeks', status: 200, body: 'OK' });
  await press('Back');
  await press(/^Lake Runs/);
  await screen.findByText('The program weeks could not be loaded.');
  expect(screen.queryByText(/Week 1|Full Body|no program weeks/)).toBeNull();
  await press('Try Again');
  await screen.findByText('Half the Lake');

  // It is taken from her, as the menu finds out.
  service.addRule({ path: '/me/accounts/500/day-based-workouts', times: 0, status: 200, body: [] });
  await press('Program menu');
  await screen.findByText('You do not currently have access to any Programs.');
});

test("a look into the library leaves today's workout where it is, and a day chosen there stays", async () => {
  const { open } = await start('ann.lee');
  const nothing = 'Please select a workout from Program Library.';
  const by = (name: string) => () => fireEvent.press(screen.getByLabelText(name));
  for (const leave of [by('Back'), by('Workouts'), () => act(() => navigationRef.goBack())]) {
    open('ProgramLibrary');
    await screen.findByText('Winter Strength');
    leave();
    await screen.findByText('Back Squat');
    expect(screen.queryByText(nothing)).toBeNull();
  }
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await press(/^Next Session/);
  await screen.findByText('Lifts');
  open('ProgramLibrary');
  fireEvent.press(await screen.findByLabelText('Workouts'));
  await screen.findByText('Lifts');
  screen.unmount();
});

test("a coach who turns to another athlete on a program's day sees his workout of today", async () => {
  const { store, open } = await start('cole.hart');
  const choose = (id: number) => act(async () => store.dispatch(chooseAthlete({ id } as UserSummary)));
  await choose(12);
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await press(/^Next Session/);
  await screen.findByText('Lifts');
  await choose(13);
  await screen.findByText('Bench Press');
  screen.unmount();
});

test('a program that was taken away takes its day along, and one that was deleted says so', async () => {
  const { open, service, store } = await start('ann.lee');
  const programs = '/me/accounts/500/day-based-workouts';
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await press(/^Next Session/);
  await screen.findByText('Lifts');
  service.addRule({ path: programs, times: 0, status: 200, body: [] });
  const look = () => act(async () => void (await store.dispatch(fetchPrograms())));
  await look();
  open('ProgramLibrary');
  await screen.findByText('You do not currently have access to any Programs.');
  await press('Workouts');
  await screen.findByText('Back Squat');

  service.clearRules();
  await look();
  open('ProgramLibrary');
  service.addRule({ path: `${programs}/2/**`, times: 0, status: 404 });
  await press(/^Lake Runs/);
  await screen.findByText('Content is no longer available');
  expect(screen.queryByText('Try Again')).toBeNull();

  await press('Go Back');
  await press(/^Winter Strength/);
  service.addRule({ path: `${programs}/1/days/*`, times: 0, status: 404 });
  await press(/^Next Session/);
  await screen.findByText('Content is no longer available');
  await press('OK');
  await screen.findByText('Back Squat');
  screen.unmount();
});

test('a skip that is refused says why, wherever the user is by then', async () => {
  const { open, service } = await start('ann.lee');
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await press(/^Next Session/);
  await screen.findByText('Lifts');
  await press('Program menu');
  await press('Skip Workout');
  const path = '/me/accounts/500/day-based-workouts/1/days/3/status';
  service.addRule({ path, delayMs: 3000, status: 400, message: 'Finish your warm-up first' });
  await press('Continue');
  await screen.findByText('Saving…');
  open('ProgramSessions');
  await screen.findByText('All Workouts');
  expect(screen.queryByText('Finish your warm-up first')).toBeNull();
  await screen.findByText('Finish your warm-up first');
  await press('OK');
});

test('"Sorelight" first asks a coach for the athlete', async () => {
  settings.developmentFlags = '{"body-heat-maps":true}';
  await checkFirstTimeVisit('BodyMapScreen');
  const { open, change } = await start('cole.hart');
  open('Workouts');
  await screen.findByText('Select an athlete below to view workouts');
  await change(setIsViewingProgramLibrary(true));
  await press('Program menu');
  await press('Sorelight');
  await screen.findByText('Select an athlete to get started.');
});

test('a look at another program opens none of its days', async () => {
  const { open } = await start('ann.lee');
  open('ProgramLibrary');
  await press(/^Winter Strength/);
  await press(/^Next Session/);
  await screen.findByText('Lifts');
  open('ProgramLibrary');
  await press(/^Lake Runs/);
  await screen.findByText('Half the Lake');
  await press('Back');
  await screen.findByText('Winter Strength');
  fireEvent.press(screen.getByLabelText('Back'));
  await screen.findByText('Back Squat');
  expect(screen.queryByText('All the Way Round')).toBeNull();
  screen.unmount();
});
