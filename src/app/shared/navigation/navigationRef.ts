import { createNavigationContainerRef } from '@react-navigation/native';

/** The root navigation container, for code that is not itself a screen. */
export const navigationRef = createNavigationContainerRef();
