import { act, screen, waitFor } from '@testing-library/react-native';
import { PanGestureHandler } from 'react-native-gesture-handler';

import { MainStack } from '@/modules/navigation/MainStack';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';
import { setOfflineMode } from '@/shared/state/actions';
import { connectionChange } from '@/store/sharedActions';

import { pass, press, renderInApp, renderPage, startApp } from '../../../../tests/unit/app';
import { HabitScreen } from './screens/HabitScreen';

const findHabit = (name: string) => screen.findByRole('button', { name: new RegExp(`^${name}. Hold`) });

test('in offline mode the habits of another day load, too', async () => {
  const { store } = await startApp('ann.lee@example.test');
  renderPage(HabitScreen, store);
  await findHabit('Morning Jog');
  act(() => {
    store.dispatch(setOfflineMode(true));
    store.dispatch(connectionChange(false));
  });
  await press('Previous day');
  expect(screen.queryByRole('button', { name: /Hold/ })).toBeNull();
  await screen.findByText('Yesterday');
  await findHabit('Protein With Breakfast');
});

test("the iPhone's swipe back takes one page of the habits", async () => {
  const { store } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  const takesAll = () => screen.UNSAFE_getAllByType(PanGestureHandler).some(({ props }) => props.enabled);

  act(() => openPage('HabitScreen'));
  await press('About habits');
  await screen.findByText("It's that simple!");
  expect(takesAll()).toBe(false);

  act(() => navigationRef.goBack());
  await waitFor(() => expect(takesAll()).toBe(true));
});

test('a quick look at the day before does not take away today', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderPage(HabitScreen, store);
  await findHabit('Morning Jog');
  service.addRule({ path: '/me/habits', delayMs: 1500 });
  await press('Previous day');
  await screen.findByText('Yesterday');
  await press('Next day');
  await screen.findByText('Today');
  await pass(3000);
  await findHabit('Morning Jog');
});
