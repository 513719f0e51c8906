import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

/** The root navigation container, for code that is not itself a screen. */
export const navigationRef = createNavigationContainerRef();

type Nested = { screen?: string; params?: object };

/** A route that its stack already holds is gone back to, at every level of the path; else a second one would open. */
const withPop = (params?: Nested): object | undefined =>
  params?.screen ? { pop: true, ...params, params: withPop(params.params) } : params;

/** Goes to a route by its full path. Before the navigation is ready nothing happens. */
export function navigate(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, withPop(params), { pop: true }));
}
