import { TabRouter, type TabRouterOptions } from '@react-navigation/native';

/** Going back to a tab, whose stack is gone, opens the page that it was opened with: its first only by a press. */
export function tabRouter(options: TabRouterOptions): ReturnType<typeof TabRouter> {
  const router = TabRouter(options);
  return {
    ...router,
    getStateForAction(state, action, config) {
      const next = router.getStateForAction(state, action, config);
      if (action.type !== 'GO_BACK' || next?.stale !== false) return next;
      // Parameters that are the same record count as dealt with.
      const routes = next.routes.map((route, index) =>
        index === next.index && route.params ? { ...route, params: { ...route.params } } : route,
      );
      return { ...next, routes };
    },
  };
}
