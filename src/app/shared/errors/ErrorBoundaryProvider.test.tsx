import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { reportError } from '@/platform/crashReporting';

import { ErrorBoundaryProvider } from './ErrorBoundaryProvider';

jest.mock('@/platform/crashReporting', () => ({ reportError: jest.fn() }));

const failure = new Error('no such day');
let isBroken = true;

function Calendar() {
  if (isBroken) throw failure;
  return <Text>Calendar</Text>;
}

test('what fails gives way to the error screen, is reported each time, and can be drawn again, at last without its data', () => {
  const dropData = jest.fn(() => {
    isBroken = false;
  });
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(console, 'log').mockImplementation();
  render(
    <ErrorBoundaryProvider onTry={(isInVain) => isInVain && dropData()}>
      <Calendar />
    </ErrorBoundaryProvider>,
  );

  expect(screen.getByText("That didn't go \nas planned!")).toBeTruthy();
  expect(jest.mocked(reportError).mock.calls).toEqual([
    [failure, { componentStack: expect.stringContaining('at ErrorBoundaryProvider') }],
  ]);

  fireEvent.press(screen.getByRole('button', { name: 'RELOAD' }));
  expect(reportError).toHaveBeenCalledTimes(2);
  expect(dropData).not.toHaveBeenCalled();

  fireEvent.press(screen.getByRole('button', { name: 'RELOAD' }));
  expect(screen.getByText('Calendar')).toBeTruthy();
  expect(reportError).toHaveBeenCalledTimes(2);
});
