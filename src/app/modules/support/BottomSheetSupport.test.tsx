import '@/shared/ui/sheets/OpenSheet';

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { endSession } from '@/modules/auth';
import { notices } from '@/shared/feedback/notices';
import { closeSupportModal, openSupportModal } from '@/shared/state/actions';

import { pass, renderInApp, startApp } from '../../../../tests/unit/app';
import { BottomSheetSupport } from './BottomSheetSupport';

const subject = () => screen.getByPlaceholderText('Subject');
const description = () => screen.getByPlaceholderText('Describe your problem or suggestion here...');
const pressSubmit = () => fireEvent.press(screen.getByRole('button', { name: 'SUBMIT' }));

const shows = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

async function openSheet(...page: Parameters<typeof openSupportModal>) {
  const { service, store } = await startApp('ann.lee@example.test');
  renderInApp(<BottomSheetSupport />, store);
  act(() => void store.dispatch(openSupportModal(...page)));
  await screen.findByText('Support');
  const sent = () => service.requests().map(({ method, path, body }) => [method, path, JSON.parse(body)]);
  return { service, store, sent };
}

test('a question needs a subject and a description, and closes the sheet once it has arrived', async () => {
  const { store, sent } = await openSheet('User Settings');

  pressSubmit();
  expect(await screen.findByText('Subject Required')).toBeTruthy();
  expect(screen.getByText('Description Required')).toBeTruthy();

  fireEvent.changeText(subject(), 'Timer');
  fireEvent.changeText(description(), ' ');
  await waitFor(() => expect(shows(/Required/)).toBe(false));
  pressSubmit();
  pressSubmit();

  await waitFor(() => expect(shows('Support')).toBe(false));
  expect(notices.items()).toMatchObject([{ text: 'Your message was sent' }]);
  expect(sent()).toEqual([['POST', '/support', { subject: 'Timer', body: ' ', page: 'User Settings' }]]);
  expect(store.getState().support.data.isSupportModalOpen).toBe(false);
});

test('a report keeps its subject, and a refusal leaves the text in place to be sent again', async () => {
  const { service, store, sent } = await openSheet('Conversations', 'Report Message 7');
  expect(subject().props).toMatchObject({ value: 'Report Message 7', editable: false });

  fireEvent(description(), 'blur', { nativeEvent: {} });
  expect(await screen.findByText('Description Required')).toBeTruthy();
  fireEvent.changeText(description(), 'Rude');
  service.addRule({ method: 'POST', path: '/support', status: 500 });
  pressSubmit();
  fireEvent.press(await screen.findByText('OK'));
  await screen.findByText('SUBMIT');
  expect(description().props.value).toBe('Rude');

  // Closed, it keeps what was written until that has arrived.
  act(() => void store.dispatch(closeSupportModal()));
  await waitFor(() => expect(shows('Support')).toBe(false));
  const reopen = async (title: string) => {
    act(() => void store.dispatch(openSupportModal('Conversations', title)));
    await screen.findByText('Support');
  };
  await reopen('Report Message 7');
  expect(description().props.value).toBe('Rude');
  pressSubmit();
  await waitFor(() => expect(shows('Support')).toBe(false));
  const report = { subject: 'Report Message 7', body: 'Rude', page: 'Conversations' };
  expect(sent()).toEqual([
    ['POST', '/support', report],
    ['POST', '/support', report],
  ]);
  await reopen('Report Message 7');
  expect(description().props.value).toBe('');
});

test('without an answer it says that nobody knows, and sends nothing again by itself', async () => {
  const { service, store, sent } = await openSheet('Conversations', 'Report Message 7');
  fireEvent.changeText(description(), 'Rude');
  service.addRule({ method: 'POST', path: '/support', lose: true });
  pressSubmit();
  await screen.findByText(/^There was no answer, so your message may have arrived or not/);
  fireEvent.press(screen.getByText('OK'));
  act(() => void store.dispatch(closeSupportModal()));
  await waitFor(() => expect(shows('Support')).toBe(false));
  act(() => void store.dispatch(openSupportModal('Conversations', 'Report Message 7')));
  await screen.findByText('Support');
  await pass(1000);
  expect([description().props.value, sent()]).toEqual(['Rude', [expect.anything()]]);
});

test('a sign-out on its way leaves it to its writer', async () => {
  const { service, store } = await openSheet('Conversations', 'Report Message 7');
  fireEvent.changeText(description(), 'Rude');
  service.addRule({ method: 'POST', path: '/support', delayMs: 1000, drop: true });
  pressSubmit();
  await waitFor(() => expect(service.requests()).toHaveLength(1));
  act(() => void store.dispatch(endSession()));
  await pass(2000);
  expect(Object.values(store.getState().drafts)).toMatchObject([[{ values: { body: 'Rude' } }]]);
});
