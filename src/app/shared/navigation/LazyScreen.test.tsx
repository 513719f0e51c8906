import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { openPages, renderInApp } from '../../../../tests/unit/app';
import { cardStack } from './cardStack';
import { lazyScreen } from './LazyScreen';
import { openOver } from './openPage';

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
