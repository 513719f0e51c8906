import { StackActions } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Keyboard } from 'react-native';

import { checkFirstTimeVisit } from '@/shared/checkFirstTimeVisit';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';
import { connectionChange } from '@/store/sharedActions';

import { askAs } from '../../../../service/askAs';
import { openPages, press, renderInApp, startApp } from '../../../../tests/unit/app';
import { setFirstTime } from './actions';
import { BodyMapScreens } from './BodyMapScreens';
import type { BodyMapDayIssues } from './types';

const Menu = createNativeStackNavigator();
const DAY = /body-heat-map/;

async function startBodyMap(email = 'ann.lee@example.test') {
  jest.setSystemTime(new Date('2027-01-15T18:00:00Z'));
  const app = await startApp(email);
  renderInApp(
    <Menu.Navigator>
      <Menu.Screen component={BodyMapScreens} name="BodyMapScreens" />
      <Menu.Screen name="Elsewhere">{() => null}</Menu.Screen>
    </Menu.Navigator>,
    app.store,
  );
  const { service, store } = app;
  return {
    ...app,
    sent: () => service.requests().map(({ method, path }) => `${method} ${path.replace(/.*(users|me)/, '$1')}`),
    choose: (id: number, first: string) =>
      act(async () => void store.dispatch(setSharedAthlete({ id, first, last: 'Lee' } as never))),
  };
}

/** As a screen reader does it. */
const touch = async (name: string | RegExp) => fireEvent((await screen.findAllByLabelText(name))[0] as never, 'click');
const severity = (level: number) => fireEvent.press(screen.getByRole('radio', { name: String(level) }));

test('an athlete reports a sore hand: one load for the page and for a step', async () => {
  const { sent, service } = await startBodyMap();
  expect(await screen.findByText('Areas Selected (3)')).toBeOnTheScreen();
  expect(sent()).toEqual(['GET me/accounts/500/body-heat-map/2027-01-15']);
  service.clearRequests();

  await touch('Hands Left Front');
  expect(screen.getByText('Hands Left Front')).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'SAVE' })).toBeDisabled();
  severity(4);
  fireEvent.changeText(screen.getByLabelText('Additional Notes'), 'Fell on it');
  const save = screen.getByRole('button', { name: 'SAVE' });
  for (const _ of [1, 2, 3]) fireEvent.press(save);
  // While it is on its way, too.
  expect(screen.getByText('Areas Selected (4)')).toBeOnTheScreen();
  const day = 'GET me/accounts/500/body-heat-map/2027-01-15';
  await waitFor(() => expect(sent()).toEqual([day, 'POST me/accounts/500/body-heat-map', day]));
  expect(JSON.parse(service.requests()[1]?.body ?? '')).toEqual([
    {
      bodyPart: 'hands-left-front',
      issueType: 'pain',
      severity: 4,
      additionalNotes: 'Fell on it',
      reportedDate: '2027-01-15',
    },
  ]);

  service.clearRequests();
  await press('Day before');
  expect(await screen.findByText('Select an area on the body map above to get started.')).toBeOnTheScreen();
  expect(sent()).toEqual(['GET me/accounts/500/body-heat-map/2027-01-14']);
  expect(screen.queryByText('Lower Back Left')).toBeNull();
});

test('a note is saved as an iPhone corrects its last word after "SAVE"', async () => {
  const { service } = await startBodyMap();
  await touch('Hands Left Front');
  severity(4);
  const notes = screen.getByLabelText('Additional Notes');
  jest.spyOn(Keyboard, 'isVisible').mockReturnValueOnce(true);
  fireEvent.changeText(notes, 'Flel');
  await press('SAVE');
  fireEvent.changeText(notes, 'Fell');
  const saved = () => service.requests().find(({ method }) => method === 'POST')?.body;
  await waitFor(() => expect(saved()).toContain('"additionalNotes":"Fell"'));
});

test('who writes a note while his coach does chooses between the two', async () => {
  const { service, store } = await startBodyMap();
  const cole = await askAs(service, 'cole.hart');
  const hers = 'accounts/500/users/12/body-heat-map';
  const knee = async () => {
    const { currentIssues } = (await cole<BodyMapDayIssues>('GET', `${hers}/2027-01-15`)).body;
    return currentIssues.find(({ bodyPart }) => bodyPart === 'knees-left');
  };
  const writeBoth = async (theirs: string, own: string, choice: string) => {
    await press(/^Knees Left, pain/);
    severity(3);
    fireEvent.changeText(screen.getByLabelText('Additional Notes'), 'Still');
    await cole('PUT', hers, [{ ...(await knee()), additionalNotes: theirs }]);
    fireEvent.changeText(screen.getByLabelText('Additional Notes'), own);
    await press('SAVE');
    await screen.findByText(new RegExp(`Your note on Knees Left [^]*“${theirs}”`));
    service.addRule({ method: 'PUT', path: '/me/accounts/500/body-heat-map', times: 2, drop: true });
    await press(choice);
    await waitFor(() => expect(store.getState().network.actionQueue).toEqual([]));
    return knee();
  };
  expect(await writeBoth('Physio on Monday', 'Still hurts', 'Keep That')).toMatchObject({
    severity: 3,
    additionalNotes: 'Physio on Monday',
  });
  expect(await writeBoth('Physio on Tuesday', 'Better', 'Use Mine')).toMatchObject({ additionalNotes: 'Better' });
});

test('the day turns with the clock, but not under what is being entered', async () => {
  const { service } = await startBodyMap();
  await touch('Hands Left Front');
  severity(4);
  jest.setSystemTime(new Date('2027-01-16T18:00:00Z'));
  await act(async () => jest.advanceTimersByTime(60_000));
  expect(screen.getByRole('radio', { name: '4' })).toBeChecked();
  expect(screen.getByText('Hands Left Front, January 15')).toBeOnTheScreen();
  await press('SAVE');
  // Where it can be seen.
  expect(await screen.findByText('January 15, 2027')).toBeOnTheScreen();
  const saved = () => service.requests().find(({ method, path }) => method === 'POST' && DAY.test(path))?.body ?? '';
  await waitFor(() => expect(saved()).toContain('"reportedDate":"2027-01-15"'));
});

test('a coach gets the reports of the athlete who is chosen, and without one a choice and no request', async () => {
  const { sent, choose, store } = await startBodyMap('cole.hart@example.test');
  expect(await screen.findByText('Select an athlete to get started.')).toBeOnTheScreen();
  expect(await screen.findByText('Pinch to Zoom')).toBeOnTheScreen();
  expect(sent()).toEqual([]);
  for (const _ of [1, 2, 3])
    fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName: 'increment' } });
  await press('Get Started');
  expect(openPages()).toEqual(['BodyMapScreen', 'SelectAthlete']);
  expect(store.getState().shared.data.isAthletePickerVisible).toBe(true);

  await choose(12, 'Ann');
  expect(await screen.findByText('Areas Selected (3)')).toBeOnTheScreen();
  expect(openPages()).toEqual(['BodyMapScreen']);
  await touch('Hands Left Front');
  severity(4);
  await choose(13, 'Ben');
  expect(await screen.findByText('Areas Selected (0)')).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'SAVE' })).toBeNull();
  await act(async () => void store.dispatch(clearSharedAthlete()));
  expect(await screen.findByText('Select an athlete to get started.')).toBeOnTheScreen();
  expect(openPages()).toEqual(['BodyMapScreen']);
  expect(sent().filter((line) => DAY.test(line))).toHaveLength(2);
});

test('an athlete chosen elsewhere leaves the coach where he is', async () => {
  await checkFirstTimeVisit('BodyMapScreen');
  const { choose, sent } = await startBodyMap('cole.hart@example.test');
  await act(async () => openPage('SelectAthlete'));
  await act(async () => navigationRef.dispatch(StackActions.push('Elsewhere')));
  await choose(12, 'Ann');
  expect(openPages()).toEqual(['BodyMapScreens', 'Elsewhere']);
  expect(sent()).toEqual([]);
  await act(async () => navigationRef.goBack());
  expect(await screen.findByText('Areas Selected (3)')).toBeOnTheScreen();
  expect(openPages()).not.toContain('SelectAthlete');
});

test('an athlete who has seen the tutorial does not come back to it', async () => {
  const { store } = await startBodyMap();
  await act(async () => void store.dispatch(setFirstTime(true)));
  await act(async () => openPage('Tutorial'));
  await press('Close');
  await waitFor(() => expect(openPages()).toEqual(['BodyMapScreen']));
  expect(store.getState().bodyMap.ui.firstTime).toBe(false);
});

test('what was refused is offered again; what could not load says so', async () => {
  const { service, store } = await startBodyMap();
  await screen.findByText('Areas Selected (3)');
  service.addRule({ method: 'POST', path: '/me/accounts/500/body-heat-map', status: 400, message: 'Not today' });
  await touch('Hands Left Front');
  severity(4);
  await press('SAVE');
  expect(await screen.findByText('Not today')).toBeOnTheScreen();
  await press('OK');
  await touch('Hands Left Front');
  await waitFor(() => expect(screen.getByRole('radio', { name: '4' })).toBeChecked());
  await press('Back');

  service.addRule({ path: '/me/accounts/500/body-heat-map/2027-01-14', status: 500 });
  await press('Day before');
  await press('Try Again');
  expect(await screen.findByText('Areas Selected (0)')).toBeOnTheScreen();
  act(() => void store.dispatch(connectionChange(false)));
  await press('Day before');
  expect((await screen.findAllByText('Unavailable while offline')).length).toBeGreaterThan(0);
  act(() => void store.dispatch(connectionChange(true)));
  expect(await screen.findByText('Areas Selected (0)')).toBeOnTheScreen();
});

test('a report opens whose fields the service has left empty', async () => {
  const { service } = await startBodyMap();
  const empty = { region: null, status: null, additionalNotes: null, issueType: null };
  const report = { id: 1, userId: 12, bodyPart: 'hip-left', severity: 4, reportedDate: '2027-01-14', ...empty };
  const day = '/me/accounts/500/body-heat-map/2027-01-14';
  service.addRule({ path: day, status: 200, body: { currentIssues: [report], previousIssues: [] } });
  await press('Day before');
  await press(/^Hip Left, pain/);
  expect(screen.getByLabelText('Additional Notes')).toHaveProp('value', '');
});

test('removing asks first; "Remove All" takes reports and suggestions', async () => {
  const { sent } = await startBodyMap();
  await screen.findByText('Lower Back Left');
  await press('Remove All');
  expect(await screen.findByText('Remove All Areas Selected')).toBeOnTheScreen();
  await press('Remove');
  expect(await screen.findByText('Areas Selected (0)')).toBeOnTheScreen();
  expect(screen.queryByText('Lower Back Left')).toBeNull();
  await waitFor(() => expect(sent().filter((line) => line.startsWith('PATCH'))).toHaveLength(1));
});
