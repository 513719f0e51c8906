import { act, fireEvent, screen } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';

import { renderInApp, startApp } from '../../../../tests/unit/app';

test('a refused message says why, and is back in its box', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  renderInApp(<MainStack />, store);
  act(() => openPage('ConversationScreen', { conversationId: 1 }));
  service.addRule({ method: 'POST', path: '/me/accounts/**', status: 400, message: 'No' });
  fireEvent.changeText(await screen.findByLabelText('Message'), 'Hello');
  fireEvent.press(screen.getByLabelText('Send'));
  await screen.findByText('Sending Message Failed');
  expect(screen.getByText('No')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('OK'));
  expect(await screen.findByLabelText('Message')).toHaveProp('value', 'Hello');
  screen.unmount();
});
