import { createNativeStackNavigator, type NativeStackNavigationOptions } from '@react-navigation/native-stack';

import { pageStack } from './pageStack';

/** A stack whose pages move as the phone's own do: `nativeStack('MaxesScreens', { Maxes: { component: Maxes }, … })`. */
export const nativeStack = pageStack<NativeStackNavigationOptions>(createNativeStackNavigator);
