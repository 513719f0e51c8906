import { act, fireEvent, screen } from '@testing-library/react-native';

import { MainStack } from '@/modules/navigation/MainStack';
import { openPage } from '@/shared/navigation/openPage';
import { clearSharedAthlete, setSharedAthlete } from '@/shared/state/actions';

import { renderInApp, startApp } from '../../../../tests/unit/app';
import { setIsViewingProgramLibrary, setWorkoutCalendarStripHeaderText } from './actions';

test.each([
  ['an athlete', 'ann.lee@example.test', true],
  ['a coach', 'cole.hart@example.test', false],
])('%s gets the menu and the title that belong to the day view', async (_, email, hasMenuAtFirst) => {
  const { store } = await startApp(email);
  renderInApp(<MainStack />, store);
  // The day view loads as it opens.
  await act(async () => {
    openPage('Workouts');
    await import('./day/Workouts');
  });
  const hasMenu = () => screen.queryByRole('button', { name: 'Program menu' }) !== null;
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));

  expect(hasMenu()).toBe(hasMenuAtFirst);
  dispatch(setSharedAthlete({ id: 12, first: 'Ann', last: 'Lee', pic: '', gradientColors: [], admin: 0 }));
  dispatch(setWorkoutCalendarStripHeaderText('January 2027'));
  expect(hasMenu()).toBe(true);
  screen.getByText('January 2027');

  dispatch(clearSharedAthlete());
  dispatch(setIsViewingProgramLibrary(true));
  expect(hasMenu()).toBe(true);
  screen.getByText('Program Library');
  act(() => fireEvent.press(screen.getByRole('button', { name: 'Program menu' })));
  expect(store.getState().programs.data.isProgramSheetOpen).toBe(true);
});
