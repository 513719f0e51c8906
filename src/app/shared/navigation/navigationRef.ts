import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';

/** The root navigation container, for code that is not itself a screen. */
export const navigationRef = createNavigationContainerRef();

/** Goes to a route by its full path. Before the navigation is ready nothing happens. */
export function navigate(name: string, params?: object) {
  if (navigationRef.isReady()) navigationRef.dispatch(CommonActions.navigate(name, params));
}
