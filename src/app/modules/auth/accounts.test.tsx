import '@/shared/ui/sheets/OpenSheet';

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp, until } from '../../../../tests/unit/app';
import { setActiveBottomSheet } from './actions';
import { AccountList } from './components/AccountList';
import { BottomSheetAccount } from './components/BottomSheetAccount';
import { fetchAllUserAccounts } from './operations';
import { switchAccounts } from './switchAccounts';

test('a press on another organisation changes to it, once, and closes the sheet; offline it is not even tried', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  await store.dispatch(fetchAllUserAccounts());
  renderInApp(<BottomSheetAccount />, store);
  act(() => void store.dispatch(setActiveBottomSheet('switchAccount')));

  store.dispatch(connectionChange(false));
  expect(await store.dispatch(switchAccounts(600))).toEqual({ status: 'dropped' });
  store.dispatch(connectionChange(true));

  const [current, other] = await screen.findAllByRole('button');
  expect(current).toBeSelected();
  expect(other).not.toBeSelected();
  if (!other) throw new Error('One organisation only');
  fireEvent.press(other);
  fireEvent.press(other);

  const { userAccounts } = store.getState().auth.data;
  await waitFor(() => expect(store.getState().auth.data.currentUser.organizationName).toBe(userAccounts[1]?.name));
  await waitFor(() => expect(store.getState().auth.ui).toMatchObject({ activeBottomSheet: '', switchingTo: null }));
  expect(service.requests().filter(({ method }) => method === 'PUT')).toHaveLength(1);
});

test('a change shows though its answer got lost', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/accounts/*/current', lose: true });
  const change = store.dispatch(switchAccounts(700));
  expect(await until(change)).toMatchObject({ status: 'done' });
  expect(store.getState().auth.data.currentUser.accountCode).toBe(700);
});

test('of several choices the last one counts, and shows that it is under way', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  await store.dispatch(fetchAllUserAccounts());
  renderInApp(<AccountList />, store);
  service.addRule({ path: '/me/accounts/700/current', delayMs: 1000 });
  const row = (name: string) => screen.getByRole('button', { name });
  fireEvent.press(row('Ostmere Club'));
  expect(row('Ostmere Club')).toBeBusy();
  fireEvent.press(row('Tarnwick Athletics'));
  expect(row('Tarnwick Athletics')).toBeBusy();
  expect(row('Ostmere Club')).not.toBeBusy();

  await screen.findByRole('button', { busy: false, name: 'Tarnwick Athletics' });
  expect(store.getState().auth.data.currentUser.accountCode).toBe(500);
  const changes = service.requests().filter(({ method }) => method === 'PUT');
  expect(changes.map(({ path }) => path)).toEqual(['/me/accounts/700/current', '/me/accounts/500/current']);
});

test.each([
  [{ status: 403, message: 'You have left this club' }, 'You have left this club'],
  [{ drop: true as const }, 'There was no answer. Please check your connection and try again.'],
])('a change refused by %j says why', async (rule, text) => {
  const { service, store } = await startApp('ann.lee@example.test');
  renderInApp(<AccountList />, store);
  service.addRule({ path: '/me/accounts/*/current', ...rule });
  act(() => void store.dispatch(switchAccounts(700)));
  await screen.findByText(text);
  fireEvent.press(screen.getByRole('button', { name: 'OK' }));
  expect(store.getState().auth).toMatchObject({
    data: { currentUser: { accountCode: 500 } },
    ui: { switchingTo: null },
  });
});
