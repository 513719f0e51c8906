import '@/shared/ui/OpenSheet';

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { setActiveBottomSheet } from './actions';
import { BottomSheetAccount } from './components/BottomSheetAccount';
import { fetchAllUserAccounts, switchAccounts } from './operations';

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
  await waitFor(() => expect(screen.queryByText('Switch Account')).toBeNull());
  expect(service.requests().filter(({ method }) => method === 'PUT')).toHaveLength(1);
});

test('a change shows though its answer got lost', async () => {
  const { service, store } = await startApp('ann.lee@example.test');
  service.addRule({ path: '/me/accounts/*/current', lose: true });
  await store.dispatch(switchAccounts(700));
  await waitFor(() => expect(store.getState().auth.data.currentUser.accountCode).toBe(700));
});
