import { type NavigationState, TabRouter, type TabRouterOptions } from '@react-navigation/native';

/** For a focused tab whose stack is gone: parameters that are the same record would count as dealt with. */
export const reopened = <State extends NavigationState>(state: State): State => ({
  ...state,
  routes: state.routes.map((route, index) =>
    index === state.index && route.params && !route.state ? { ...route, params: { ...route.params } } : route,
  ),
});

/**
 * Going back to a tab, whose stack is gone, opens the page that it was opened with: its first only by a press. An
 * address may name a tab that the organisation doesn't have: the first screen opens instead.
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
