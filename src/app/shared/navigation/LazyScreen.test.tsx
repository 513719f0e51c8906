import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { GestureResponderEvent } from 'react-native';

import { openPages, renderInApp } from '../../../../tests/unit/app';
import { cardStack } from './cardStack';
import { firstTap, goesBack } from './doubleTap';
import { lazyScreen } from './LazyScreen';
import { openOver } from './openPage';

test('the second tap of a double one goes to no other page, a later one and a key do', () => {
  const touch = {} as GestureResponderEvent;
  const act = jest.fn();
  goesBack(() => {})(touch);
  firstTap(act)(touch);
  expect(act).not.toHaveBeenCalled();
  firstTap(act)();
  jest.advanceTimersByTime(500);
  firstTap(act)(touch);
  expect(act).toHaveBeenCalledTimes(2);
});

test('a page without a header can be left while its code does not come', async () => {
  const component = () => null;
  const Stack = cardStack('Tabs/ProgramLibraryScreens', {
    ProgramLibrary: { component },
    ProgramSessions: { component: lazyScreen(() => new Promise(() => {})), headerShown: false },
    ProgramDay: { component },
  });
  renderInApp(<Stack />);
  await act(async () => openOver('ProgramSessions'));
  expect(openPages()).toEqual(['ProgramLibrary', 'ProgramSessions']);
  fireEvent.press(await screen.findByLabelText('Back'));
  await waitFor(() => expect(openPages()).toEqual(['ProgramLibrary']));
});
