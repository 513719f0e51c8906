import type { DrawerNavigationState, NavigationAction, ParamListBase, Router } from '@react-navigation/native';

type Pages = DrawerNavigationState<ParamListBase>;
type Inner = Pages['routes'][number]['state'];
/** An entry of the drawer's history, with the state that its page was left in. */
type Visit = Pages['history'][number] & { left?: Inner };

const withInner = (pages: Pages, change: (inner: Inner) => Inner): Pages => ({
  ...pages,
  routes: pages.routes.map((route, index) =>
    index === pages.index && route.state ? { ...route, state: change(route.state) } : route,
  ),
});

/**
 * Going back to a page shows it as it was left, though it may have been opened elsewhere since. One that is opened from
 * another page forgets its own way: back leads to that other page.
 */
export function drawerRouter<Action extends NavigationAction>({
  getStateForAction,
}: Router<Pages, Action>): Partial<Router<Pages, Action>> {
  return {
    getStateForAction(state, action, options) {
      const next = getStateForAction(state, action, options);
      if (next?.stale !== false || next.index === state.index) return next;
      if (action.type === 'GO_BACK') {
        const { left } = next.history.at(-1) as Visit;
        return withInner(next, (inner) => left ?? inner);
      }
      if (action.type !== 'NAVIGATE') return next;
      const left = state.routes[state.index]?.state;
      const history = next.history.map((visit, index, { length }) =>
        index === length - 2 ? { ...visit, left } : visit,
      );
      return withInner({ ...next, history }, (inner) =>
        inner?.history ? ({ ...inner, history: [] } as Inner) : inner,
      );
    },
  };
}
