import type { NavigationState, PartialState } from '@react-navigation/native';

import { navigationRef } from './navigationRef';

type Place = NavigationState | PartialState<NavigationState>;

const focused = (place?: Place) => place?.routes[place.index ?? place.routes.length - 1];

/**
 * Names of the focused routes, from the outermost in. For a stack that has yet to mount, the page that it will open.
 */
export function focusedPath(place?: Place): string[] {
  const route = focused(place);
  if (!route) return [];
  const { screen, params } = (route.params ?? {}) as { screen?: string; params?: object };
  const inner: Place | undefined = route.state ?? (screen ? { routes: [{ name: screen, params }] } : undefined);
  return [route.name, ...focusedPath(inner)];
}

/** The path of the page that the user sees. Empty until the navigation is ready. */
export const shownPath = () => (navigationRef.isReady() ? focusedPath(navigationRef.getRootState()) : []);

/** Names of the focused stacks. One that has yet to mount, as on a slow phone, can't open a page by itself. */
export function mountedStacks(place?: Place): string[] {
  const route = focused(place);
  return route?.state ? [route.name, ...mountedStacks(route.state)] : [];
}
