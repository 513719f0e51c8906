import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';

import { openPages, press, renderInApp, startApp } from '../../../../tests/unit/app';

test('an athlete comes back from the settings to the profile, a coach has the menu there', async () => {
  const athlete = await startApp('ann.lee@example.test');
  const { unmount } = renderInApp(<MainStack />, athlete.store);
  act(() => openPage('Profile'));
  await press('Settings');
  act(() => openPage('Account Settings'));
  await press('Back');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'Settings',
    params: { openPushNotificationsOnRender: false },
  });
  await press('Back');
  expect(openPages()).toEqual(['Profile']);
  unmount();

  const coach = await startApp('cole.hart@example.test');
  renderInApp(<MainStack />, coach.store);
  act(() => openPage('Settings'));
  await screen.findByRole('button', { name: 'Open menu' });
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
});

test('the latest session leads to what was imported on its day, and a press on its tab loads it anew', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('Profile'));
  await screen.findByText('Tonnage');
  const loads = () => service.requests().filter(({ path }) => path.endsWith('/summary/latest'));
  expect(loads()).toHaveLength(1);
  fireEvent.press(screen.getByRole('button', { name: 'Latest Session' }));
  await waitFor(() => expect(loads()).toHaveLength(2));

  const date = store.getState().profile.data.latestSession.data?.sessionDate;
  expect(store.getState().workoutCalendar.data.activeWorkoutDate).not.toBe(date);
  await press('View Imported Data');
  expect(openPages().at(-1)).toBe('ImportedIntegrations');
  expect(store.getState().workoutCalendar.data.activeWorkoutDate).toBe(date);
  screen.unmount();
});
