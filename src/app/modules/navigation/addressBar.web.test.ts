import { addressBar } from './addressBar.web';
import { tabRouter } from './tabRouter';

const pathOf = (...names: string[]) =>
  addressBar.getPathFromState?.(
    names.reduceRight<object>((state, name) => ({ routes: [{ name, state }] }), { routes: [] }) as never,
  );

test('a page has the same address in every organisation, and one that it lacks leads to the first screen', () => {
  expect(pathOf('Tabs', 'FeedScreens', 'Feed')).toBe('/feed');
  expect(pathOf('Tabs', 'Journal', 'Feed')).toBe('/feed');

  const router = tabRouter({ initialRouteName: 'WorkoutScreens' });
  const config = { routeNames: ['Journal', 'WorkoutScreens'], routeParamList: {}, routeGetIdList: {} };
  const open = (name: string) => {
    const { index, routes } = router.getRehydratedState({ routes: [{ name }] }, config);
    return routes[index]?.name;
  };
  expect(open('Journal')).toBe('Journal');
  expect(open('Leaderboard')).toBe('WorkoutScreens');
});
