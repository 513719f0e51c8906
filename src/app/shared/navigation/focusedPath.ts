import type { NavigationState, PartialState } from '@react-navigation/native';

type Place = NavigationState | PartialState<NavigationState>;

/** Names of the focused routes, from the outermost in. Where a stack has yet to mount, with the page it will open. */
export function focusedPath(place?: Place): string[] {
  const route = place?.routes[place.index ?? place.routes.length - 1];
  if (!route) return [];
  const { screen, params } = (route.params ?? {}) as { screen?: string; params?: object };
  const inner: Place | undefined = route.state ?? (screen ? { routes: [{ name: screen, params }] } : undefined);
  return [route.name, ...focusedPath(inner)];
}
