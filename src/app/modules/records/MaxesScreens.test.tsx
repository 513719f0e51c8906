import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { setSharedAthlete } from '@/shared/state/actions';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { MaxesScreens } from './MaxesScreens';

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
    choose: (id: number, first = 'Ann', last = 'Lee') =>
      act(async () => void app.store.dispatch(setSharedAthlete({ id, first, last } as never))),
  };
}

/** Returns at once, whatever the press has begun. */
const press = async (name: string | RegExp) => {
  fireEvent.press(await screen.findByRole('button', { name }));
};
const tab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));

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
  const { service, choose, sent } = await startMaxes('cole.hart@example.test');
  expect(await screen.findByText('No Athlete Selected')).toBeOnTheScreen();
  await choose(12);
  await press(/^Back Squat/);
  expect(await screen.findByText('Current Max: 205 lbs')).toBeOnTheScreen();
  tab('All');
  await press('Add Max');
  expect(await screen.findByText('Back Squat, Ann Lee')).toBeOnTheScreen();
  await press('Submit');
  expect(await screen.findByText('Missing required fields')).toBeOnTheScreen();
  await press('OK');
  const weight = screen.getByLabelText('Weight');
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
  expect(await screen.findByText('Current Max: 210.5 lbs')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryAllByLabelText('Weight').length).toBe(0));
  expect(screen.getByRole('tab', { name: 'Last 10' })).toBeSelected();
  expect(sent()).toEqual([
    'POST /accounts/500/users/12/exercises/201/maxes',
    'GET /accounts/500/users/12/exercises/201/maxes/history?limit=10',
    'GET /accounts/500/users/12/exercises/201/maxes',
    'GET /accounts/500/users/12/exercises/maxes?type=L',
  ]);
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
