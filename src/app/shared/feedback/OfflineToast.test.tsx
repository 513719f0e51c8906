import { act, screen } from '@testing-library/react-native';

import { setOfflineMode } from '@/shared/state/actions';
import { connectionChange } from '@/store/sharedActions';
import { createAppStore } from '@/store/store';

import { renderInApp } from '../../../../tests/unit/app';
import { OfflineToast } from './OfflineToast';

test('the toast comes once each time the app goes offline, also at its start', () => {
  const { store } = createAppStore();
  const change = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  const toasts = () => screen.queryAllByText('No internet connection').length;
  const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

  change(connectionChange(false));
  renderInApp(<OfflineToast />, store);
  expect(toasts()).toBe(1);
  pass(2400);
  expect(toasts()).toBe(1);
  pass(100);
  pass(300);
  expect(toasts()).toBe(0);

  change(setOfflineMode(true));
  change(connectionChange(true));
  expect(toasts()).toBe(0);
  change(setOfflineMode(false));
  expect(toasts()).toBe(0);
  change(setOfflineMode(true));
  change(connectionChange(false));
  expect(toasts()).toBe(1);
});
