import { type NavigationState, TabRouter, type TabRouterOptions } from '@react-navigation/native';

/** Whether the tab's stack shows the page that its parameters name, or will when it mounts. */
function showsItsScreen({ params, state }: NavigationState['routes'][number]) {
  const { screen } = params as { screen?: string };
  return !state || state.routes[state.index ?? 0]?.name === screen;
}

/**
 * Prepares the state for a tab whose stack mounts again. The library ignores parameters that are the same object as
 * before, and would open the stack's first page: so they are copied. A state that the tab still has doesn't help: the
 * old stack removes it as it unmounts.
 */
export const reopened = <State extends NavigationState>(state: State): State => ({
  ...state,
  routes: state.routes.map((route, index) =>
    index === state.index && route.params && showsItsScreen(route) ? { ...route, params: { ...route.params } } : route,
  ),
});

/**
 * Going back to a tab, whose stack is unmounted, opens the page with which it was opened. A press on the tab opens its
 * first page. If an address names a tab that the organisation doesn't have, the first screen opens.
 */
export function tabRouter(options: TabRouterOptions): ReturnType<typeof TabRouter> {
  const router = TabRouter(options);
  return {
    ...router,
    getRehydratedState(state, config) {
      const isThere = state.routes.some(({ name }) => config.routeNames.includes(name));
      return isThere ? router.getRehydratedState(state, config) : router.getInitialState(config);
    },
    getStateForAction(state, action, config) {
      const next = router.getStateForAction(state, action, config);
      return action.type === 'GO_BACK' && next?.stale === false ? reopened(next) : next;
    },
  };
}
