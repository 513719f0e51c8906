import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Alert } from 'react-native';

import { Text } from '@/shared/ui/Text';

import { setAppState } from '../../../../tests/unit/app';
import { confirm, showAlert } from './alerts';
import { OverlayHost } from './OverlayHost';
import { useFailureAlert } from './useFailureAlert';

jest.mock('./AlertHost', () => jest.requireActual('./AlertHost.web'));

const press = (label: string) => act(async () => void fireEvent.press(screen.getByText(label)));
const shown = (...titles: string[]) => titles.filter((title) => screen.queryByText(title));

test('alerts come one at a time, in order, and the same one once', async () => {
  render(<OverlayHost>{null}</OverlayHost>);
  const answers: unknown[] = [];
  await act(async () => {
    showAlert('First').then(() => answers.push('first'));
    showAlert('First').then(() => answers.push('first again'));
    confirm({ title: 'Second', confirm: 'Delete' }).then((answer) => answers.push(answer));
    confirm({ title: 'Third' }).then((answer) => answers.push(answer));
  });

  expect(shown('First', 'Second', 'Third')).toEqual(['First']);
  await press('OK');
  expect(shown('First', 'Second', 'Third')).toEqual(['Second']);
  await press('Delete');
  expect(shown('First', 'Second', 'Third')).toEqual(['Third']);
  await press('Cancel');
  expect(shown('First', 'Second', 'Third')).toEqual([]);
  expect(answers).toEqual(['first', 'first again', true, false]);
});

function FailingPage() {
  const [failure, setFailure] = useState<string | null>('No such user');
  useFailureAlert(failure, () => setFailure(null));
  return <Text onPress={() => setFailure('Too many tries')}>{`Held: ${failure}`}</Text>;
}

test('"OK" clears the failure that it was shown for, not the one that came meanwhile', async () => {
  render(
    <OverlayHost>
      <FailingPage />
    </OverlayHost>,
  );
  const page = () => screen.getByText(/^Held/, { includeHiddenElements: true });
  const held = () => page().props.children;

  await act(async () => page().props.onPress());
  expect(shown('Error', 'No such user', 'Too many tries')).toEqual(['Error', 'No such user']);
  await press('OK');
  expect(held()).toBe('Held: Too many tries');
  expect(shown('Too many tries')).toHaveLength(1);
  await press('OK');
  expect(held()).toBe('Held: null');
  expect(shown('Error')).toEqual([]);
});

test('a phone shows its own alerts, one after the other', async () => {
  const { AlertHost } = jest.requireActual<typeof import('./AlertHost')>('./AlertHost');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  render(<AlertHost />);
  let answer: boolean | undefined;
  await act(async () => {
    confirm({ title: 'Delete Feed Post', message: 'Sure?', isDestructive: true }).then((given) => {
      answer = given;
    });
    showAlert('Next');
  });

  const [title, message, buttons] = alert.mock.lastCall ?? [];
  expect([title, message, buttons?.map(({ text, style }) => [text, style])]).toEqual([
    'Delete Feed Post',
    'Sure?',
    [
      ['Cancel', 'cancel'],
      ['OK', 'destructive'],
    ],
  ]);
  await act(async () => buttons?.[1]?.onPress?.());
  expect(answer).toBe(true);
  expect(alert.mock.calls.map(([shownTitle]) => shownTitle)).toEqual(['Delete Feed Post', 'Next']);
});

test('an alert that comes behind another app shows once the user is back', async () => {
  const { AlertHost } = jest.requireActual<typeof import('./AlertHost')>('./AlertHost');
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  render(<AlertHost />);
  const leaveAndReturn = async () => {
    act(() => setAppState('background'));
    await act(async () => void showAlert('Not sent'));
    const before = alert.mock.calls.length;
    act(() => setAppState('active'));
    return [before, alert.mock.calls.length];
  };
  expect(await leaveAndReturn()).toEqual([0, 1]);
  // It is still open.
  expect(await leaveAndReturn()).toEqual([1, 1]);
});
