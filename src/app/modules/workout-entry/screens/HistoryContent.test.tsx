import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { openWorkoutItem, type WorkoutItem } from '@/modules/workouts';
import { loadChosenDay } from '@/modules/workouts/day/dayOperations';
import { connectionChange } from '@/store/sharedActions';

import { renderInApp, startApp } from '../../../../../tests/unit/app';
import { shown } from '../components/HistoryCard';
import { HistoryContent } from './HistoryContent';

const Stack = createStackNavigator();

test.each([
  [62.333, '62.33'],
  ['62,5', '62.5'],
  [0, '0'],
  ['5x5', '5x5'],
  ['1.2.3', '1.2.3'],
  ['', '-'],
  [null, '-'],
])('%j shows as %j', (value, text) => expect(shown(value)).toBe(text));

test('opened without a network, it shows the exercise of the item as soon as there is one, page by page', async () => {
  const { store, service } = await startApp('ann.lee@example.test');
  await store.dispatch(loadChosenDay());
  const sections = store.getState().workouts.data.currentWorkout?.sections ?? [];
  const section = sections.findIndex(([item]) => item?.title === 'Back Squat');
  store.dispatch(openWorkoutItem(sections[section]?.[0] as WorkoutItem, section, 0));
  store.dispatch(connectionChange(false));
  service.clearRequests();
  renderInApp(
    <Stack.Navigator>
      <Stack.Screen name="WorkoutHistory" component={HistoryContent} />
    </Stack.Navigator>,
    store,
  );
  screen.getByText('Unavailable while offline');

  act(() => void store.dispatch(connectionChange(true)));
  fireEvent.press(await screen.findByRole('button', { name: 'Load More' }));
  await screen.findByText('End of Workout History');
  expect(service.requests().filter(({ path }) => path.endsWith('/workouts/history'))).toHaveLength(2);
});
