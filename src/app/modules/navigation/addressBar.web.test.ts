import type { NavigationState, PartialState } from '@react-navigation/native';

import { addressBar } from './addressBar.web';
import { tabRouter } from './tabRouter';

const stateOf = (...names: string[]) =>
  names.reduceRight<object | undefined>((state, name) => ({ routes: [{ name, state }] }), undefined);
const addressOf = (...names: string[]) => addressBar.getPathFromState?.(stateOf(...names) as never);

/** The pages that an address opens, the lowest of each stack first. */
function pagesAt(address: string) {
  const names = (state?: PartialState<NavigationState>): unknown[] =>
    state?.routes.map((route) => (route.state ? [route.name, names(route.state as typeof state)] : route.name)) ?? [];
  return names(addressBar.getStateFromPath?.(address) as PartialState<NavigationState>);
}

test('an address opens its page over the first of the stack, whose address stands for pages without one', () => {
  expect(pagesAt('/settings?phone=ios')).toEqual([['Tabs', [['ProfileScreens', ['Profile', 'Settings']]]]]);
  expect(pagesAt('/habits')).toEqual([
    ['Tabs', [['WorkoutScreens', ['WorkoutLanding', ['HabitTracking', ['HabitScreen']]]]]],
  ]);
  expect(pagesAt('/nowhere')).toEqual([]);

  expect(addressOf('Tabs', 'ProfileScreens', 'Settings')).toBe('/settings');
  expect(addressOf('Tabs', 'ProfileScreens', 'Delete Account')).toBe('/profile');
  expect(addressOf('Tabs', 'WorkoutScreens', 'HabitTracking', 'HabitInfoScreen')).toBe('/habits');
  expect(pagesAt(addressOf('Tabs', 'WorkoutScreens', 'WorkoutEntry') ?? '')).toEqual([
    ['Tabs', [['WorkoutScreens', ['WorkoutLanding', 'Workouts']]]],
  ]);
});

test('the address of a tab that the organisation lacks leads to the first screen', () => {
  const router = tabRouter({ initialRouteName: 'WorkoutScreens' });
  const config = { routeNames: ['FeedScreens', 'WorkoutScreens'], routeParamList: {}, routeGetIdList: {} };
  const open = (name: string) => {
    const { index, routes } = router.getRehydratedState({ routes: [{ name }] }, config);
    return routes[index]?.name;
  };
  expect(open('FeedScreens')).toBe('FeedScreens');
  expect(open('Leaderboard')).toBe('WorkoutScreens');
});
