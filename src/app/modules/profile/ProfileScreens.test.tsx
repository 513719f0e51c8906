import { act, fireEvent, screen } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { navigationRef } from '@/shared/navigation/navigationRef';
import { openPage } from '@/shared/navigation/openPage';

import { openPages, renderInApp, startApp } from '../../../../tests/unit/app';

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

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
