import { registerRootComponent } from 'expo';

import { AppProvider } from './src/app/AppProvider';

// Faults show on the page in development. Expo brings this along, and turns it on for its own router only.
if (__DEV__) require('@expo/log-box/lib').setupLogBox();

registerRootComponent(AppProvider);
