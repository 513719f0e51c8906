import { act, fireEvent, screen } from '@testing-library/react-native';

import { navigate, navigationRef } from '@/shared/navigation/navigationRef';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { ProfileScreens } from './ProfileScreens';

const press = (name: string) => act(() => fireEvent.press(screen.getByRole('button', { name })));
const open = (name: string) => act(() => navigate(name));

test('an athlete comes back from the settings to the profile, a coach has the menu there', async () => {
  const athlete = await startApp('ann.lee@example.test');
  const { unmount } = renderInApp(<ProfileScreens />, athlete.store);
  press('Settings');
  open('Account Settings');
  press('Back');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'Settings',
    params: { openPushNotificationsOnRender: false },
  });
  press('Back');
  expect(navigationRef.getRootState()?.routes).toMatchObject([{ name: 'Profile' }]);
  unmount();

  const coach = await startApp('cole.hart@example.test');
  renderInApp(<ProfileScreens />, coach.store);
  open('Settings');
  expect(screen.queryByRole('button', { name: 'Back' })).toBeNull();
  screen.getByRole('button', { name: 'Open menu' });
});
