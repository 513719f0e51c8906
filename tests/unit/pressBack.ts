import { act } from '@testing-library/react-native';
import { BackHandler } from 'react-native';

/** Presses Android's back button, and tells whether the press was taken. The test spies on `BackHandler`. */
export function pressBack() {
  const [, listener] = jest.mocked(BackHandler.addEventListener).mock.lastCall ?? [];
  let isTaken: ReturnType<NonNullable<typeof listener>>;
  act(() => {
    isTaken = listener?.({ type: 'hardwareBackPress', timeStamp: 0 });
  });
  return isTaken;
}
