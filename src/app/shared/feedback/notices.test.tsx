import { act, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { NoticeHost } from './NoticeHost';
import { showNotice } from './notices';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('a notice goes by itself, and only then says so', () => {
  render(
    <SafeAreaInsetsContext value={insets}>
      <NoticeHost />
    </SafeAreaInsetsContext>,
  );
  const onHidden = jest.fn();
  let takeBack = () => {};
  const show = () =>
    act(() => {
      takeBack = showNotice({ look: 'pill', text: 'Workouts Unlocked!', ms: 2000, onHidden });
    });

  show();
  pass(1900);
  expect(screen.getByText('Workouts Unlocked!')).toBeTruthy();
  pass(100);
  pass(250);
  expect(screen.queryByText('Workouts Unlocked!')).toBeNull();
  expect(onHidden).toHaveBeenCalledTimes(1);

  show();
  act(() => takeBack());
  pass(250);
  expect(screen.queryByText('Workouts Unlocked!')).toBeNull();
  pass(3000);
  expect(onHidden).toHaveBeenCalledTimes(1);
});
