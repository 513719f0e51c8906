import { act, render } from '@testing-library/react-native';
import { Alert, AppState, Platform } from 'react-native';

import { setAppState } from '../../../../tests/unit/app';
import { confirm, showAlert } from './alerts';

const { AlertHost } = jest.requireActual<typeof import('./AlertHost')>('./AlertHost');

type Shown = { title: string; press: (button: number) => void; dismiss: () => void };

/** As the phones do it: Android shows none while the app is behind another, and one at a time. */
function showAlerts() {
  let shown: Shown[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _, buttons = [], options = {}) => {
    if (Platform.OS === 'android') {
      if (AppState.currentState === 'background') return;
      for (const { dismiss } of shown.splice(0)) dismiss();
    }
    const one: Shown = {
      title,
      press: (button) => {
        shown = shown.filter((other) => other !== one);
        buttons[button]?.onPress?.();
      },
      dismiss: () => options.onDismiss?.(),
    };
    shown.push(one);
  });
  return { titles: () => shown.map(({ title }) => title), press: (button: number) => shown[0]?.press(button) };
}

test('an alert that comes while the app is behind another waits there for its answer', async () => {
  const { titles, press } = showAlerts();
  render(<AlertHost />);
  act(() => setAppState('background'));
  await act(async () => void showAlert('Not sent'));
  act(() => setAppState('active'));
  expect(titles()).toEqual(['Not sent']);

  const answers: boolean[] = [];
  await act(async () => void confirm({ title: 'Log out?' }).then((answer) => answers.push(answer)));
  await act(async () => press(0));
  act(() => setAppState('background'));
  await act(async () => setAppState('active'));
  expect([titles(), answers]).toEqual([['Log out?'], []]);
  await act(async () => press(1));
  expect([titles(), answers]).toEqual([[], [true]]);
});
