import { fireEvent, screen } from '@testing-library/react-native';
import { AxiosError } from 'axios';

import { setPushOptOut } from '@/platform/push';

import { pass, renderInApp, startApp } from '../../../../../tests/unit/app';
import { PushSwitch } from './PushSwitch';

jest.mock('@/platform/push', () => ({ setPushOptOut: jest.fn(), hasNotificationPermission: async () => true }));

const control = () => screen.getByRole('switch', { name: 'PUSH Notifications' });

async function open() {
  const { service, store } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/pinpoint/endpoints/*', delayMs: 3000, status: 200, body: { OptOut: 'ALL' } });
  renderInApp(<PushSwitch />, store);
}

test('an answer that was on its way does not turn back what the user has chosen', async () => {
  await open();
  fireEvent(control(), 'valueChange', true);
  await pass(4000);
  expect(control().props.value).toBe(true);
});

test.each([
  [new AxiosError('Network Error'), 'There was no answer. Please check your connection and try again.'],
  [new Error('No push service is set up'), 'An Unknown Error Occurred'],
])('%s turns it back and is told', async (failure, text) => {
  await open();
  jest.mocked(setPushOptOut).mockRejectedValueOnce(failure);
  fireEvent(control(), 'valueChange', true);
  await screen.findByText(text);
  fireEvent.press(screen.getByText('OK'));
  expect(control().props.value).toBe(false);
});
