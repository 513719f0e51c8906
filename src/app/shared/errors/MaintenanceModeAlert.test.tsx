import { act, fireEvent, screen } from '@testing-library/react-native';
import { BackHandler, Linking } from 'react-native';

import { settings } from '@/platform/settings';
import { setMaintenanceModeAlertVisibility } from '@/shared/state/actions';

import { renderInApp } from '../../../../tests/unit/app';
import { pressBack } from '../../../../tests/unit/pressBack';
import { MaintenanceModeAlert } from './MaintenanceModeAlert';

test('leads to the status page, and only "Close" closes it', () => {
  jest.spyOn(BackHandler, 'addEventListener');
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { store } = renderInApp(<MaintenanceModeAlert />);
  act(() => void store.dispatch(setMaintenanceModeAlertVisibility(true)));
  const isVisible = () => store.getState().shared.ui.isMaintenanceModalVisible;

  fireEvent.press(screen.getByRole('link', { name: settings.statusPage }), { preventDefault() {} });
  expect(openURL).toHaveBeenCalledWith(settings.statusPage);

  expect(pressBack()).toBe(true);
  expect(isVisible()).toBe(true);
  fireEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(isVisible()).toBe(false);
});
