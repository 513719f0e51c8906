import type {
  DrawerNavigationState,
  NavigationAction,
  NavigationState,
  ParamListBase,
  Router,
} from '@react-navigation/native';

import { reopened } from './tabRouter';

type Pages = DrawerNavigationState<ParamListBase>;
/** An entry of the drawer's history, with the state in which its page was left. */
type Visit = Pages['history'][number] & { left?: NavigationState };

const innerState = ({ index, routes }: Pages) => routes[index]?.state as NavigationState | undefined;

const withInner = (pages: Pages, change: (inner: NavigationState) => NavigationState): Pages => {
  const inner = innerState(pages);
  if (!inner) return pages;
  const routes = pages.routes.map((route, index) =>
    index === pages.index ? { ...route, state: change(inner) } : route,
  );
  return { ...pages, routes } as Pages;
};

/**
 * "Back" shows a page as it was left, though it may have been opened elsewhere since. A page that is opened from
 * another one forgets its own history: "back" leads to that other page.
 */
export function drawerRouter<Action extends NavigationAction>({
  getStateForAction,
}: Router<Pages, Action>): Partial<Router<Pages, Action>> {
  return {
    getStateForAction(state, action, options) {
      const next = getStateForAction(state, action, options);
      if (next?.stale !== false) return next;
      // The browser's button has found the state of its page.
      if (action.type === 'RESET') return withInner(next, reopened);
      if (next.index === state.index) return next;
      if (action.type === 'GO_BACK') {
        const { left } = next.history.at(-1) as Visit;
        return withInner(next, (inner) => (left ? reopened(left) : inner));
      }
      if (action.type !== 'NAVIGATE') return next;
      const left = innerState(state);
      const history = next.history.map((visit, index, { length }) =>
        index === length - 2 ? { ...visit, left } : visit,
      );
      // The inner page makes an entry of its own.
      const { params } = action.payload as { params?: { screen?: string } };
      const forget = (way: unknown[]) => (params?.screen ? [] : way.slice(-1));
      return withInner({ ...next, history }, (inner) =>
        inner.history ? { ...inner, history: forget(inner.history) } : inner,
      );
    },
  };
}
